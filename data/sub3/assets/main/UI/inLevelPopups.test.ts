import { describe, expect, it, vi } from 'vitest';
import { physics } from '#engine';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import { PropEnum } from '../Game/props';
import { AdCb } from '../SDK/AdAdapter';
import { AdManage } from '../SDK/AdManage';

quiet();

/** Stops videos from answering by themselves. The test then reports each outcome on the returned request. */
function holdVideos(): () => AdCb {
  const asked = vi.spyOn(AdManage.ADProxy, 'showVideoAd').mockImplementation(() => {});
  return () => new AdCb(...asked.mock.lastCall!);
}

describe('the pause screen', () => {
  it('replays for one heart, however often a slow interstitial is asked for, and then offers more', async () => {
    const game = await Session.inLevel(2, { record: { heart: 1 } });
    await game.linkAny();
    const interstitials = vi.spyOn(AdManage, 'showFullAd').mockImplementation(() => {});
    await game.show('UIPause');
    await game.press('btn_replay');
    await game.press('btn_replay');
    expect(App.gameData.heart).toBe(1);
    for (const [onClose] of interstitials.mock.calls) onClose!();
    await game.stage.run(1);
    expect([game.screens, App.gameData.heart, game.board.arrHasTile.length]).toEqual([['UIGame'], 0, 80]);
    await game.show('UIPause');
    await game.press('btn_replay');
    expect(game.screens).toEqual(['UIGame', 'UIPause', 'UIAddHeart']);
  });

  it('switches the sound, lets bombs count again, and leads to the menu by the question', async () => {
    const game = await Session.inLevel(2);
    const pause = await game.show('UIPause');
    await game.press('btn_sound');
    expect([App.gameData.isSoundOn, pause.ui.btn_sound.node.children.map((face) => face.active)]).toEqual([
      false,
      [false, true],
    ]);
    await game.press('btn_quit');
    expect([game.screens, game.texts.includes('LEVEL 2')]).toEqual([['UIGame', 'UIQuit'], true]);
    await game.press('btn_close');
    await game.press('btn_resume');
    expect([game.screens, game.board.isGameStart]).toEqual([['UIGame'], true]);
    await game.show('UIQuit');
    await game.press('btn_yes', 1.2);
    expect([game.screens, App.UIManage.find('UIGame')]).toEqual([['UIMenu'], null]);
  });
});

describe('the prop offer', () => {
  it.each([
    [PropEnum.refresh, '增加刷新次数', 'refreshCount'],
    [PropEnum.hint, '增加提示次数', 'hintCount'],
    [PropEnum.addAiXin, '增加生命值', 'addAiXinCount'],
    [PropEnum.cheHui, '撤回道具', 'addCheHuiCount'],
  ])('gives prop %i, "%s", for a video', async (toolType, title, counter) => {
    const game = await Session.inLevel(2, { record: { firstTipFree: true } });
    await game.show('UIAddTool', { toolType });
    expect([game.texts.includes(title), game.find('btn_ShareGet')]).toEqual([true, null]);
    await game.press('btn_AdGet', 2.2);
    expect([game.screens, App.UIManage.find('UIGame')!.props[toolType].countLabel.text]).toEqual([['UIGame'], '1']);
    expect(game.saved).toMatchObject({ [counter]: 1 });
  });

  it('has no video for a hint until the record allows it', async () => {
    const game = await Session.open();
    await game.show('UIAddTool', { toolType: PropEnum.hint });
    expect(game.find('btn_AdGet')).toBeNull();
  });
});

describe('the bomb revive', () => {
  async function explode() {
    const game = await Session.inLevel(2);
    const [tile] = game.board.tiles;
    tile.hasBoom = true;
    game.board.bombCount = 1;
    return { game, offer: await game.show('UIBombRevive', tile) };
  }

  it('counts down to the lose screen, which opens once though the player refuses at the last moment', async () => {
    const { game, offer } = await explode();
    const shown = vi.spyOn(App.UIManage, 'showUI');
    const digits = new Set<string>();
    await game.stage.until(() => digits.add(offer.ui.spr_daoTime.frame!.at(-1)!) && offer.isClosing);
    offer.onClick('btn_close');
    await game.stage.run(1);
    expect([[...digits].join(''), game.screens, shown.mock.calls.length]).toEqual(['543210', ['UIGame', 'UILose'], 1]);
    await game.press('btn_replay');
    expect([game.screens, physics.enabled]).toEqual([['UIGame'], true]);
  });

  it('stands still, with the level, during its video; the reward hands the next bomb on', async () => {
    const { game, offer } = await explode();
    const video = holdVideos();
    await game.press('btn_ad', 0.3);
    const times = [offer.daoTime, game.board.leftTime];
    await game.stage.run(6);
    video().report('onShow');
    await game.stage.run(15);
    expect([offer.daoTime, game.board.leftTime]).toEqual(times);
    video().report('onReward');
    await game.stage.run(0.6);
    expect([game.screens, game.board.isGameStart, physics.enabled, game.board.bombCount]).toEqual([
      ['UIGame'],
      true,
      true,
      0,
    ]);
    expect(game.board.tiles.filter((tile) => tile.hasBoom)).toHaveLength(1);
  });

  it.each([
    ['is closed early', 'onClose', 6],
    ['never answers', null, 16],
  ] as const)('goes on counting when the video %s', async (_, outcome, seconds) => {
    const { game } = await explode();
    const video = holdVideos();
    await game.press('btn_ad');
    if (outcome) video().report(outcome);
    await game.stage.run(seconds);
    expect(game.screens.at(-1)).toBe('UILose');
  });
});
