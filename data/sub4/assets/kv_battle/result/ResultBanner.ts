import { Component, type Label, type Node, type Particles, type Skeleton, type Sprite, tween } from '#engine';
import { dressHero } from '../../kv_res/theme/themeNames';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { GameAudio } from '../core/GameAudio';
import { gameMgr } from '../core/GameManager';

/**
 * The top of a result popup: the hero rises behind the ribbon, cheering in confetti after a win and sad after a loss.
 */
export class ResultBanner extends Component {
  ribbon!: Sprite;
  title!: Label;
  hero!: Skeleton;
  beams!: Node;
  confetti!: Particles;

  show(isWin: boolean): void {
    GameAudio.instance.play(isWin ? SoundsName.VICTORY : SoundsName.DEFEAT);
    this.title.text = isWin ? '挑战成功' : '挑战失败';
    this.ribbon.frame = isWin ? 'ui/ribbon_red' : 'ui/ribbon_blue';
    this.beams.active = isWin;
    if (isWin) this.confetti.restart();
    // Show the hero of the battle, whose figure is already loaded.
    const { timeline, era } = gameMgr?.rules.look.hero ?? userData;
    dressHero(this.hero, timeline, era);
    this.hero.set(isWin ? 'shengli' : 'shibai', true);
    const { node } = this.hero;
    const { y } = node;
    node.y -= 300;
    tween(node).delay(0.15).to(0.4, { y }, { easing: 'backOut' }).start();
  }
}
