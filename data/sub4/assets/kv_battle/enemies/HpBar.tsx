import { type NodeProps, type Prefab, ProgressBar, ref, type RefFor, Sprite } from '#engine';

const LOOKS = {
  tiny: { ground: 'ui/bar_tiny', height: 14, rim: 6 },
  thin: { ground: 'ui/bar_thin', height: 25, rim: 8 },
} as const;

type HpBarProps = Omit<NodeProps, 'ref'> & {
  look: keyof typeof LOOKS;
  width: number;
  hue?: 'red' | 'green';
  bar: RefFor<ProgressBar>;
};

/** An enemy's HP bar, hidden until the first hit. */
export function HpBar({ look, hue = 'red', width, bar, children, ...place }: HpBarProps): Prefab {
  const { ground, height, rim } = LOOKS[look];
  const filling = ref<Sprite>();
  return (
    <node name="hpBar" {...place} width={width} height={height} active={false}>
      <Sprite frame={ground} />
      <ProgressBar ref={bar} barSprite={filling} />
      <node width={width - rim} height={height - rim}>
        <Sprite ref={filling} frame={`ui/fill_${look}_${hue}`} />
      </node>
      {children}
    </node>
  );
}
