import { instantiate, Label, type Node, type ScrollView, stopTweens, Toggle, tween } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import { EventMsgEnum } from '../Core/EventManage';
import { ui } from '../Core/ui';
import { auto_UISelectLanguage } from '../zAuto/UI/extraScreens';

export const LANGUAGES = [
  { code: 'en', name: 'English' },
  { code: 'pt', name: 'Português' },
  { code: 'in', name: 'Indonesia' },
  { code: 'hi', name: 'हिन्दी' },
  { code: 'es', name: 'Español' },
  { code: 'fil', name: 'Filipino' },
  { code: 'af', name: 'Afrikaans' },
  { code: 'de', name: 'Deutsch' },
  { code: 'fr', name: 'Français' },
  { code: 'zh', name: '简体中文' },
  { code: 'zh-tw', name: '繁體中文' },
];

const FADE_SECONDS = 0.2;
const SHADE_OPACITY = 200;

/** The language picker. The choice is not saved: it lasts until the page is closed. */
export class UISelectLanguage extends ui('UISelectLanguage', auto_UISelectLanguage) {
  /** One toggle for each language; the first is the template. */
  toggleParent!: Node;
  list!: ScrollView;

  private get toggles(): Toggle[] {
    return this.toggleParent.getComponentsInChildren(Toggle);
  }

  override onLoad(): void {
    const { toggleParent } = this;
    LANGUAGES.forEach(({ name }, place) => {
      const row = toggleParent.children.at(place) ?? toggleParent.addChild(instantiate(toggleParent.children[0]));
      row.getComponentInChildren(Label)!.text = name;
    });
  }

  override onEnable(): void {
    const [shade, content] = this.node.children;
    for (const node of [shade, content]) {
      stopTweens(node);
      node.opacity = 0;
    }
    tween(shade).to(FADE_SECONDS, { opacity: SHADE_OPACITY }, { easing: 'backOut' }).start();
    tween(content).to(FADE_SECONDS, { opacity: 255 }).start();
    this.markCurrent();
    // The rows are laid out by the next frame.
    this.scheduleOnce(this.scrollToCurrent);
  }

  onToggle(toggle: Toggle): void {
    App.AudioManage.playSound(Mp3Enum.click);
    App.LanguageManage.curLanguage = LANGUAGES[toggle.node.siblingIndex].code;
    App.EventManage.emit(EventMsgEnum.language);
    this.fadeOut();
    const menu = App.UIManage.find('UIMenu')?.node;
    if (!menu?.active) return;
    // The menu writes its texts whenever it is enabled.
    menu.active = false;
    menu.active = true;
  }

  override onClick(): void {
    this.fadeOut();
  }

  private markCurrent(): void {
    this.toggles.forEach((toggle, place) =>
      toggle.setIsCheckedWithoutNotify(LANGUAGES[place].code === App.LanguageManage.curLanguage),
    );
  }

  private scrollToCurrent(): void {
    const depth = -(this.toggles.find((toggle) => toggle.isChecked)?.node.y ?? 0);
    this.list.scrollToOffset({ x: 0, y: depth - this.list.view.height / 2 });
  }

  private fadeOut(): void {
    const [shade, content] = this.node.children;
    this.markCurrent();
    for (const node of [shade, content]) stopTweens(node);
    tween(content).to(FADE_SECONDS, { opacity: 0 }).start();
    tween(shade)
      .to(FADE_SECONDS, { opacity: 0 }, { easing: 'backIn' })
      .call(() => (this.node.active = false))
      .start();
  }
}
