/** The heading and the two lines of the standard notice on healthy play. */
export const HEALTH_NOTICE = [
  '健康游戏忠告',
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
].join('\n');

const registration = [
  ['著作权人', import.meta.env.VITE_WAR_RIGHTS_HOLDER],
  ['登记号', import.meta.env.VITE_WAR_REGISTRATION],
].flatMap(([label, value]) => (value ? [`${label}：${value}`] : []));

/** The notice, plus a line each for the rights holder and the registration number if the build sets them. */
export const advice = [HEALTH_NOTICE, ...registration].join('\n');

export const compliance_age = `1. 本游戏是一款卡通风格的战车闯关游戏，适用于年满12周岁的用户，建议未成年人在家长监护下游玩。
2. 游戏以虚构的时代与宇宙为背景，画面夸张可爱，没有血腥内容，不会与现实生活相混淆。
3. 玩家通过搭配战车、升级武器击退来袭的僵尸，需要一定的判断与策略。游戏中没有与陌生人交流的功能。
4. 部分奖励可以通过自愿观看视频获得。请合理安排游戏时间，注意休息。`;

export const compliance_privacy = `1. 游戏会保存您的进度与设置，以便下次继续游玩。
2. 未连接游戏服务器时，这些数据只保存在您的设备上；清除应用数据会将其一并删除。
3. 连接游戏服务器时，进度会连同随机生成的设备标识、系统版本、游戏时长和视频观看次数一起上传，用于保存进度和改进游戏。
4. 游戏不会读取您的通讯录、位置、相册或麦克风。`;

export const compliance_agreement = `1. 本游戏供个人娱乐使用。
2. 游戏中的金币、钻石等虚拟物品只能在游戏内使用，不能兑换现金或实物。
3. 请勿使用外挂或以其他方式修改游戏数据。
4. 未成年人应在监护人的同意与指导下使用本游戏。`;

/** The compliance popup's texts, indexed by its `type`. */
export const complianceTexts = [
  { title: '适龄提示', text: compliance_age },
  { title: '隐私政策', text: compliance_privacy },
  { title: '用户协议', text: compliance_agreement },
] as const;
