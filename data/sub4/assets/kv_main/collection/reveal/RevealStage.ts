import {
  Component,
  content,
  instantiate,
  type Label,
  type Node,
  type Particles,
  type Point,
  type Prefab,
  type Sprite,
  stopTweens,
  tween,
} from '#engine';
import { bounce } from '../../../kv_res/kit/bounce';
import { SoundsName } from '../../../QoC/SoundsName';
import { AudioManager } from '../../../QoLibs/audio/AudioManager';
import { FACE_DELAY, type ItemCell } from '../cells/ItemCell';
import { CARD_QUALITIES } from '../itemKinds';
import { CellShine } from './CellShine';
import { type Shine, SHINES } from './qualityShine';

const SINGLE_SCALE = 1.75;
const SCALE_IN_CHEST = 0.25;
const HINT_DELAY = 0.9;

/**
 * The effects around a reveal's cells: each cell flies out of a chest and lands with light and sound that grow with its
 * quality.
 */
export class RevealStage extends Component {
  /** Asks for the sounds, or they would play late. Nobody waits for them: a browser may never finish decoding one. */
  static override preload = async (): Promise<void> => {
    const sounds = [SoundsName.BTN_DRAW, ...Object.values(SHINES).flatMap(({ sound }) => sound ?? [])];
    for (const sound of sounds) content.loadSound(sound).catch(() => {});
  };

  chest!: Node;
  ground!: Sprite;
  rays: Sprite[] = [];
  /** The layers behind and in front of the cells. */
  back!: Node;
  front!: Node;
  /** The prefab of a `CellShine`. */
  shine!: Prefab;
  flash!: Sprite;
  confetti!: Particles;
  /** The caption of a single revealed item; only cards have a `qualityLabel`. */
  caption!: Node;
  nameLabel!: Label;
  qualityLabel: Label | null = null;
  hint!: Node;
  private _bestQuality = 1;

  present(cell: ItemCell, place: Point, scale = 1): void {
    const { node } = cell;
    node.position = this.chest.position;
    node.scale = SCALE_IN_CHEST;
    node.angle = place.x < 0 ? 50 : -50;
    bounce(this.chest, 1.14);
    tween(node)
      .to(FACE_DELAY, { position: place, scale, angle: 0 }, { easing: 'quadOut' })
      .call(() => this._celebrate(cell))
      .to(0.08, { scale: scale * SHINES[cell.quality].swell }, { easing: 'quadOut' })
      .to(0.3, { scale }, { easing: 'backOut' })
      .start();
  }

  /** Presents a single item enlarged, centred and with its name. */
  presentAlone(cell: ItemCell, id: number): void {
    this.present(cell, { x: 0, y: 0 }, SINGLE_SCALE);
    this.nameLabel.text = cell.kind.name(id);
    if (this.qualityLabel) {
      this.qualityLabel.text = CARD_QUALITIES[cell.quality].name;
      this.qualityLabel.color = CARD_QUALITIES[cell.quality].color;
    }
    tween(this.caption).delay(0.4).set({ active: true }).to(0.3, { scale: 1 }, { easing: 'backOut' }).start();
  }

  /** Call after the last cell: fades in the tap-to-continue hint. */
  finish(): void {
    const blink = tween<Node>().to(0.6, { opacity: 255 }).to(0.6, { opacity: 160 });
    tween(this.hint).delay(HINT_DELAY).repeatForever(blink).start();
  }

  private _celebrate({ node, quality }: ItemCell): void {
    const shine = SHINES[quality];
    const light = this.back.addChild(instantiate(this.shine));
    light.position = node.position;
    light.scale = node.scale;
    light.requireComponent(CellShine).play(shine, this.front);
    if (shine.sound) AudioManager.instance.playEffect({ path: shine.sound });
    if (quality <= this._bestQuality) return;
    this._bestQuality = quality;
    this._lightStage(shine);
  }

  /**
   * Colours the stage and flashes. Called only for an item that is better than all before it: the stage keeps the best
   * one's colours, and ten legends in a row don't flash the whole screen ten times a second, which can cause a seizure.
   */
  private _lightStage({ light, stage: [ground, rays], flash, confetti }: Shine): void {
    this.ground.color = ground;
    for (const ray of this.rays) ray.color = rays;
    if (confetti) this.confetti.restart();
    if (!flash) return;
    const { node } = this.flash;
    this.flash.color = light;
    stopTweens(node);
    node.opacity = flash;
    tween(node).to(0.4, { opacity: 0 }, { easing: 'quadOut' }).start();
  }
}
