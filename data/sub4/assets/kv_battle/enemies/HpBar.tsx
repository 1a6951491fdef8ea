import { type NodeProps, type Prefab, ProgressBar, ref, type RefFor, Sprite } from '#engine';

const HEIGHT = 25;
const RIM = 8;

type HpBarProps = Omit<NodeProps, 'ref'> & {
  width: number;
  hue?: 'red' | 'green';
  bar: RefFor<ProgressBar>;
};

/** The HP bar of an enemy or a house, hidden until the first hit. */
export function HpBar({ hue = 'red', width, bar, children, ...place }: HpBarProps): Prefab {
  const filling = ref<Sprite>();
  return (
    <node name="hpBar" {...place} width={width} height={HEIGHT} active={false}>
      <Sprite frame="ui/bar_thin" />
      <ProgressBar ref={bar} barSprite={filling} />
      <node width={width - RIM} height={HEIGHT - RIM}>
        <Sprite ref={filling} frame={`ui/fill_thin_${hue}`} />
      </node>
      {children}
    </node>
  );
}

/** The small one of a lane enemy. A crowd shows sixty, so it is one node and two quads. */
export function CrowdHpBar({ bar, y }: { bar: RefFor<ProgressBar>; y: number }): Prefab {
  const filling = ref<Sprite>();
  return (
    <node name="hpBar" y={y} active={false}>
      <Sprite frame="ui/hp" />
      <ProgressBar ref={bar} barSprite={filling} />
      <Sprite ref={filling} frame="ui/hp_red" />
    </node>
  );
}
