import { director, EditBox, Label, type Node, type Toggle } from '#engine';
import { App } from '../Core/App';
import { EventMsgEnum } from '../Core/EventManage';
import { ui } from '../Core/ui';
import { auto_UITest } from '../zAuto/UI/screens';

export const LANGUAGE_CODES = 'cn en tc es pt ms in th ru vi fr de ja ko tr ar fil'.split(' ');

/** The panel's commands, keyed by button text. A command with a `text` parameter gets an input field. */
export const COMMANDS: Record<string, ((panel: UITest, text: string) => void) | undefined> = {
  清除数据() {
    App.LocaloManage.restData();
    App.LocaloManage.savaData();
  },
  选关: (_, text) => goToLevel(Number(text)),
  下一关: () => goToLevel(App.gameData.curLevel + 1),
  上一关: () => goToLevel(App.gameData.curLevel - 1),
  '道具各+100'() {
    for (const counter of ['refreshCount', 'hintCount', 'addAiXinCount'] as const) App.gameData[counter] += 100;
    App.UIManage.find('UIGame')?.refreshProp();
  },
  自动玩: (panel) => panel.autoPlay(),
  停自动玩: (panel) => panel.unscheduleAllCallbacks(),
  游戏速度: (panel, text) => {
    const factor = panel.getNumberByStr(text);
    director.timeScale = factor > 0 && factor < Infinity ? factor : 1;
  },
};

/**
 * Whether the developer panel may open. Only the whole origin is tested, never the path or query. A local port counts
 * only in a development build, since a host app may serve its package from one.
 */
export function isDeveloperOrigin(
  origin: string,
  developerHost: string = import.meta.env.VITE_LINK_DEV_HOST ?? '',
): boolean {
  const [, scheme, host, port] = /^(\w+):\/\/([^:]+)(:\d+)?$/.exec(origin) ?? [];
  return (
    (import.meta.env.DEV && scheme === 'http' && host === 'localhost' && port !== undefined) ||
    (developerHost !== '' && host === developerHost)
  );
}

/** The developers' panel. */
export class UITest extends ui('UITest', auto_UITest) {
  testContent!: Node;
  toggleParent!: Node;
  languageLb!: Label;
  /** The tab that opens the panel, and the buttons below the commands. */
  testBtnContent!: Node;
  testBtnXuanChuan!: Node;

  override onClick(name: string, node: Node | null): void {
    this.languageLb.text = App.LanguageManage.curLanguage;
    if (name === 'close') this.testContent.active = false;
    else if (name === 'test') this.testContent.active = !this.testContent.active;
    else if (name === 'language') this.toggleParent.active = !this.toggleParent.active;
    else if (name === 'language2') this.changeLanguage();
    else this.runCommand(name, node?.parent?.getComponentInChildren(EditBox)?.text ?? '');
  }

  onToggle(toggle: Toggle): void {
    this.setLanguage(toggle.getComponentInChildren(Label)!.text);
  }

  changeLanguage(): void {
    const next = LANGUAGE_CODES.indexOf(App.LanguageManage.curLanguage) + 1;
    this.setLanguage(LANGUAGE_CODES[next % LANGUAGE_CODES.length]);
  }

  getNumberByStr(text: string, fallback = 1): number {
    return Number(text) || fallback;
  }

  // Not used by any screen yet: for recordings, which should not show the panel's own buttons and text.
  refreshTestBtn(): void {
    this.testBtnContent.active = this.testBtnXuanChuan.active = !this.testBtnContent.active;
  }
  refreshLanguageBtn(): void {
    this.languageLb.node.active = !this.languageLb.node.active;
  }

  /** Removes a pair every second, through the real link test, until none is left. */
  autoPlay(): void {
    this.unschedule(this.autoPlay);
    const board = App.UIManage.find('UIGame')?.mapMgr;
    const path = board?.checkHasCanEliminate();
    if (!board || !path) return;
    // With two tiles selected, the player's own link test is still running.
    if (board.arrSelect.length < 2) {
      board.resetArrSelect();
      for (const cell of [path.pathArr[0], path.pathArr.at(-1)!]) cell.tile!.onSelect();
    }
    this.scheduleOnce(this.autoPlay, 1);
  }

  private setLanguage(code: string): void {
    App.LanguageManage.curLanguage = this.languageLb.text = code;
    this.toggleParent.active = false;
    App.EventManage.emit(EventMsgEnum.language);
  }

  private runCommand(name: string, text: string): void {
    try {
      COMMANDS[name]!(this, text);
      this.testContent.active = false;
    } catch (error) {
      console.error(`没有这个配置：${name}`, error);
    }
  }
}

function goToLevel(level: number): void {
  if (!Number.isInteger(level) || level < 1) throw new Error(`There is no level ${level}`);
  App.gameData.curLevel = level;
  App.GameManage.playLevel = App.GameManage.getPlayLevel();
  console.log(`实际关卡：${App.GameManage.playLevel}`);
  App.UIManage.find('UIGame')?.replay();
}
