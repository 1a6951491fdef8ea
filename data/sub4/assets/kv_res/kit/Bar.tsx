import { type NodeProps, ProgressBar, ref, type RefFor, type Sprite } from '#engine';
import { Picture } from './Picture';

const GAUGES = {
  normal: { suffix: '', height: 34, rim: 8 },
  thin: { suffix: '_thin', height: 25, rim: 8 },
  tiny: { suffix: '_tiny', height: 14, rim: 6 },
} as const;

export interface BarProps extends NodeProps {
  width: number;
  /** Mint is energy; white is for tinting. */
  hue: 'green' | 'gold' | 'red' | 'mint' | 'white';
  gauge?: keyof typeof GAUGES;
  progress?: number;
  bar?: RefFor<ProgressBar>;
  fill?: RefFor<Sprite>;
}

export function Bar({ hue, gauge = 'normal', progress = 0, bar, fill, children, ...node }: BarProps) {
  const { suffix, rim } = GAUGES[gauge];
  const height = node.height ?? GAUGES[gauge].height;
  const filling = ref<Sprite>();
  return (
    <Picture name="bar" frame={`ui/bar${suffix}`} {...node} height={height}>
      <ProgressBar ref={bar} barSprite={filling} progress={progress} />
      <Picture
        frame={`ui/fill${suffix}_${hue}`}
        width={node.width - rim}
        height={height - rim}
        sprite={[filling, fill]}
      />
      {children}
    </Picture>
  );
}
