import { type NodeProps, type Prefab, ProgressBar, ref, type RefFor, Sprite } from '#engine';

const LOOKS = {
  /** For a crowd: its pictures are 52 wide and never sliced. */
  tiny: { ground: 'ui/hp', filling: 'ui/hp', height: 14, rim: 6 },
  thin: { ground: 'ui/bar_thin', filling: 'ui/fill_thin', height: 25, rim: 8 },
} as const;

type HpBarProps = Omit<NodeProps, 'ref'> & {
  look: keyof typeof LOOKS;
  width: number;
  hue?: 'red' | 'green';
  bar: RefFor<ProgressBar>;
};

/** An enemy's HP bar, hidden until the first hit. */
export function HpBar({ look, hue = 'red', width, bar, children, ...place }: HpBarProps): Prefab {
  const { ground, filling, height, rim } = LOOKS[look];
  const fill = ref<Sprite>();
  return (
    <node name="hpBar" {...place} width={width} height={height} active={false}>
      <Sprite frame={ground} />
      <ProgressBar ref={bar} barSprite={fill} />
      <node width={width - rim} height={height - rim}>
        <Sprite ref={fill} frame={`${filling}_${hue}`} />
      </node>
      {children}
    </node>
  );
}
