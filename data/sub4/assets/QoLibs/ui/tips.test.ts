import { beforeEach, expect, test } from 'vitest';
import { headless, type Headless } from '#engine/testing/headless';
import { AppBase } from './AppBase';
import { TipUtil } from './TipUtil';
import { Gravity, Toast } from './Toast';

let stage: Headless;
beforeEach(async () => void (stage = await headless()));

const tips = () => AppBase.getTipContainer().children;

test.each([
  [0, 22, 4 * 22, 1],
  [5, 26, 9 * 26, 1],
  [40, 22, 375 + 4 * 22, 3],
])(
  'a toast of %d characters of size %d is %d wide, covers %d lines and keeps its margin',
  (length, size, width, lines) => {
    Toast.makeText(null, '字'.repeat(length), Toast.LENGTH_SHORT).setFontSize(size).show();
    const [box] = tips();
    expect([box.width, box.getWorldBounds().y]).toEqual([width, expect.closeTo(64)]);
    if (length > 0) expect(box.height).toBeCloseTo(lines * 1.6 * size);
  },
);

test('toasts do not wait for each other: each stays its time, fades and goes', () => {
  for (const time of [Toast.LENGTH_SHORT, Toast.LENGTH_LONG]) {
    Toast.makeText(null, '复制成功', time).setGravity(Gravity.CENTER).show();
  }
  const opacitiesAfter = (frames: number) => (stage.step(frames), tips().map((box) => Math.round(box.opacity)));
  expect(tips().map((box) => box.y)).toEqual([0, 0]);
  expect([opacitiesAfter(119), opacitiesAfter(10), opacitiesAfter(11), opacitiesAfter(90)]).toEqual([
    [255, 255],
    [expect.closeTo(128, -1), 255],
    [255],
    [],
  ]);
});

test.each(['confirm', 'cancel'])('a tip that two ask for shows once, and its %s reaches both, once', async (choice) => {
  const answers: string[] = [];
  const ask = (who: string) =>
    TipUtil.showTipPopup(
      '请求错误',
      () => answers.push(`${who} confirm`),
      () => answers.push(`${who} cancel`),
    );
  ask('config');
  ask('record');
  await stage.run(0.5);
  expect(tips()).toHaveLength(1);
  const place = tips()[0].getChildByPath(`panel/${choice}`)!.worldPosition;
  stage.tap(place);
  stage.tap(place);
  expect([answers, tips()]).toEqual([[`config ${choice}`, `record ${choice}`], []]);
});

test('a retry that fails at once brings the same tip back', async () => {
  const fail = () => TipUtil.showTipPopup('登陆失败', fail);
  fail();
  await stage.run(0.5);
  const [first] = tips();
  stage.tap(first.getChildByPath('panel/confirm')!);
  expect([first.isValid, tips().length]).toEqual([false, 1]);
});
