// Everything that the batch can draw, on two screens.
import {
  Button,
  ButtonEvent,
  Camera,
  Component,
  EditBox,
  Graphics,
  Label,
  Mask,
  Particles,
  type Playing,
  playSound,
  ref,
  RichText,
  RigidBody,
  CircleCollider,
  Skeleton,
  type SoundName,
  Sprite,
} from '#engine';

class Shapes extends Graphics {
  override onLoad(): void {
    this.color = '#ff000080';
    this.lineWidth = 80;
    this.moveTo(-100, 0).lineTo(20, 0);
    this.color = '#4fb0f0';
    this.fillCircle(30, 0, 36);
    this.color = '#ffc83a';
    this.lineWidth = 10;
    this.moveTo(-100, -60).lineTo(100, 60);
  }
}

const shifted = ref();

export const Pictures = (
  <node>
    <node y={520} width={600} height={130}>
      <Sprite frame="ui/button_gold" />
    </node>
    {[{}, { color: '#ff6060' }, { greyness: 1 }, { flash: 0.8 }, { additive: true }].map((effect, i) => (
      <node x={i * 140 - 280} y={350} width={120} height={120}>
        <Sprite frame="ui/icon_gem" {...effect} />
      </node>
    ))}
    <node x={-190} y={210} width={320} height={60}>
      <Sprite frame="ui/button_blue" fill={0.6} />
    </node>
    <node x={110} y={210} width={120} height={120}>
      <Sprite frame="disc" fill={0.6} />
    </node>
    <node x={270} y={210} width={120} height={60} angle={30} opacity={128} grey>
      <node width={120} height={60}>
        <Sprite frame="white" color="#f00" />
      </node>
    </node>
    <node x={-190} y={40} width={330} height={150}>
      <Sprite frame="disc" fit="tile" color="#58f158" />
    </node>
    <node x={190} y={40} width={200} height={110}>
      <Mask />
      <node width={260} height={260}>
        <Sprite frame="disc" color="#ff7a4a" />
      </node>
      <node x={70} width={200} height={40}>
        <Mask />
        <node width={600} height={600}>
          <Sprite frame="white" />
        </node>
      </node>
    </node>
    <node x={-200} y={-170}>
      <Shapes />
    </node>
    <node x={200} y={-170}>
      <Particles burst={40} playOnLoad lifetime={[5, 6]} speed={[50, 200]} colors={['#f00', '#0f0', '#ff0']} />
    </node>
    <node x={300}>
      <Camera target={shifted} />
    </node>
    <node ref={shifted} y={-560}>
      {[1, -1].map((facing) => (
        <node x={300 + facing * 150} scaleX={2 * facing} scaleY={2}>
          <Skeleton figure="enemy/l1_1/Enemy1" animation="zou1" />
        </node>
      ))}
    </node>
  </node>
);

export const Texts = (
  <node>
    <node y={450}>
      <Label text="尸潮来袭 1.86K" fontSize={84} outline={8} outlineColor="#000" drop={8} color="#ffc83a" />
    </node>
    <node y={250} width={560}>
      <Label
        text={'不要灰心，你只是需要更强大的卡牌。\nClear all blocks before the countdown ends!'}
        fontSize={44}
        overflow="wrap"
        align="left"
      />
    </node>
    <node y={0} width={400}>
      <Label text="Shrinks to fit its node" fontSize={80} />
    </node>
    <node y={-180}>
      <RichText text="进化会<color=#ff0000>重置</color><outline color=#00a000 width=6>进度</outline>" fontSize={80} />
    </node>
    <node y={-380}>
      <Label text="दैनिक चुनौती" fontSize={80} />
    </node>
  </node>
);

/** Plays music from the start, asks the host when it is clicked, and remembers what the frames after that were like. */
export class Asker extends Component {
  clicks = 0;
  longestDt = 0;

  override onLoad(): void {
    this.repeat('BGM');
    this.node.on(ButtonEvent.CLICK, this.ask, this);
  }

  override update(dt: number): void {
    if (this.clicks > 0) this.longestDt = Math.max(this.longestDt, dt);
  }

  repeat(sound: SoundName): Playing {
    return playSound(sound, { loop: true });
  }

  private ask(): void {
    this.clicks++;
    alert('video');
  }
}

const typed = ref<Label>();

export const Controls = (
  <node>
    <node name="ask" width={300} height={120}>
      <Sprite frame="white" />
      <Button />
      <Asker />
    </node>
    <node name="field" y={300} width={400} height={90}>
      <EditBox label={typed} hint="type here" />
      <node>
        <Label ref={typed} />
      </node>
    </node>
    <node name="ball" x={300} y={600}>
      <RigidBody />
      <CircleCollider />
    </node>
  </node>
);
