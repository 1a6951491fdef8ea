import { Component, type Label, type Node, type Sprite, tween } from '#engine';
import { systemLanguage } from './Core/LanguageManage';

/** The word "Loading" by language. The language table is not loaded yet when it is shown. */
const WORDS: Record<string, string | undefined> = {
  pt: 'Carregando',
  in: 'Memuat',
  hi: 'लोड हो रहा है',
  es: 'Cargando',
  fil: 'Naglo-load',
  af: 'Laai',
  de: 'Lade',
  fr: 'Chargement',
  zh: '载入中',
};

/** The loading bar, with a claw at its end. It creeps forward by time, not by the real progress. */
export class LoadingScreen extends Component {
  barSprite!: Sprite;
  zhuazi!: Node;
  loadLabel!: Label;

  get progress(): number {
    return this.barSprite.fill;
  }
  set progress(ratio: number) {
    this.barSprite.fill = ratio;
    this.zhuazi.x = (ratio - 0.5) * this.barSprite.node.width;
  }

  override onEnable(): void {
    this.showLoad();
    this.showLoadLabel();
  }

  private showLoad(): void {
    this.progress = 0;
    tween<LoadingScreen>(this).to(15, { progress: 0.8 }).start();
  }

  private showLoadLabel(): void {
    const { loadLabel } = this;
    const word = WORDS[systemLanguage()] ?? 'Loading';
    loadLabel.text = word;
    // The label is anchored at its left edge, so that the animated dots don't move the word.
    loadLabel.node.x = -loadLabel.textWidth / 2 - 10;
    let ticks = 0;
    this.schedule(() => (loadLabel.text = word + '.'.repeat((ticks++ % 3) + 1)), 0.2);
  }
}
