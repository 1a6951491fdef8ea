import { expect, it } from 'vitest';
import { Toggle } from '#engine';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';

quiet();

it('changes the language of the other screens, and marks it at the next opening', async () => {
  const game = await Session.open();
  App.LanguageManage.curLanguage = 'ja';
  App.UIManage.find('UIMenu')!.onClick('btn_language');
  await game.stage.run(0.4);
  const picker = App.UIManage.find('UISelectLanguage')!;
  const toggles = picker.toggleParent.getComponentsInChildren(Toggle);
  const marked = () => toggles.flatMap((toggle, place) => (toggle.checkMark!.active ? place : []));
  expect(marked()).toEqual([]);

  picker.list.scrollToOffset(picker.list.maxOffset);
  game.stage.tap(toggles[10].node);
  await game.stage.run(0.4);
  expect([App.LanguageManage.curLanguage, game.screens]).toEqual(['zh-tw', ['UIMenu']]);
  await game.show('UISign');
  expect(game.texts).toEqual(expect.arrayContaining(['領取', '簽', '到', '第1天']));

  // Tapping the current language keeps it.
  await game.show('UISelectLanguage');
  game.stage.tap(toggles[10].node);
  await game.stage.run(0.4);
  expect([marked(), picker.node.active]).toEqual([[10], false]);
});

it('does not bring the menu back over a level', async () => {
  const game = await Session.inLevel(2);
  const picker = await game.show('UISelectLanguage');
  game.stage.tap(picker.toggleParent.children[1]);
  await game.stage.run(0.4);
  expect([App.LanguageManage.curLanguage, game.screens]).toEqual(['pt', ['UIGame']]);
});
