// The bindings of the screens that load when they are opened. In a file of their own, so that the menu does not wait
// for them.
import { binding } from './binding';

export const auto_UIAddHeart = binding('content/lab_title', 'content/btn_close', 'content/btn_ad');

export const auto_UISign = binding('content/lab_title', 'content/btn_close', 'content/btn_get');

export const auto_UISignReward = binding('content/btn_ok');

export const auto_UIStartReward = binding('content/nod_adBtn', 'content/nod_adBtn/btn_ad', 'content/nod_adBtn/btn_no');

export const auto_UIDailyChallenge = binding(
  'uiNode/top/btnContent/btn_back',
  'uiNode/top/btnContent/btn_heart',
  'uiNode/top/btnContent/btn_heart/ziyuanlan/aixin/btn_addHeart',
  'uiNode/top/btnContent/btn_heart/ziyuanlan/New Layout/lab_heart',
  'uiNode/top/btnContent/btn_heart/ziyuanlan/New Layout/lab_heartTime',
  'uiNode/top/btnContent/btn_coin',
  'uiNode/top/btnContent/btn_coin/ziyuanlan/jinbi/btn_addCoin',
  'uiNode/top/btnContent/btn_coin/ziyuanlan/lab_coin',
  'uiNode/top/btnContent/btn_set',
  'uiNode/btn_play',
);

export const auto_UIPause = binding(
  'content/lab_title',
  'content/btn_sound',
  'content/btn_music',
  'content/btn_quit',
  'content/btn_replay',
  'content/btn_resume',
  'content/btn_close',
);

export const auto_UIQuit = binding('content/btn_close', 'content/btn_no', 'content/btn_yes', 'content/lab_level');

export const auto_UISelectLanguage = binding(
  'content/top/btn_language',
  'content/top/nod_scrollView',
  'content/top/nod_scrollView/btn_close',
);

const SHOP_PANEL = [
  'content/lab_title',
  'content/btn_close',
  'content/nod_ad',
  'content/nod_ad/lab_adReward',
  'content/nod_ad/btn_ad',
] as const;

export const auto_UITheme = binding(
  ...SHOP_PANEL,
  'content/nod_themeTiles',
  'content/nod_themeTiles/view/nod_tileContent',
  'content/nod_themeBgs',
  'content/nod_themeBgs/view/nod_bgContent',
  'content/btn_bg',
  'content/btn_tile',
);

export const auto_UIBuyTheme = binding(
  ...SHOP_PANEL,
  'content/spr_img',
  'content/btn_buy',
  'content/btn_buy/Background/lab_cost',
);

export const auto_UIAddTool = binding(
  'content/nod_toolParent',
  'content/nod_toolParent/shuaxin/lab_title',
  'content/btn_AdGet',
  'content/btn_ShareGet',
);

export const auto_UIBombRevive = binding(
  'content/btn_close',
  'content/btn_ad',
  'content/jdt/spr_barSprite',
  'content/spr_daoTime',
);

export const auto_UIRank = binding(
  'content/nod_friend',
  'content/nod_friend/btn_share',
  'content/nod_friend/btn_start',
  'content/nod_word',
  'content/nod_word/nod_wordNoDataTip',
  'content/nod_word/wordview/ScrollView/nod_mask',
);

export const auto_UIWinRank = binding();

export const auto_UISideBar = binding(
  'content/Img_sz_titledi/lab_title',
  'content/btn_close',
  'content/btn_Get',
  'content/btn_Go',
  'content/nod_HasGet',
);
