import { type NodeProps, type PictureName, ProgressBar, ref, type RefFor, type Sprite } from '#engine';
import { Picture } from './Picture';

const GAUGES = {
  normal: { suffix: '', height: 34, rim: 8 },
  thin: { suffix: '_thin', height: 25, rim: 8 },
  tiny: { suffix: '_tiny', height: 14, rim: 6 },
} as const;

/** The colours in which each gauge's filling is drawn. Mint is energy; white is for tinting. */
type Filling =
  | { gauge?: 'normal'; hue: 'green' | 'gold' | 'red' | 'mint' | 'white' }
  | { gauge: 'thin'; hue: 'green' | 'gold' | 'white' }
  | { gauge: 'tiny'; hue: 'green' };

interface BarProps extends NodeProps {
  width: number;
  progress?: number;
  bar?: RefFor<ProgressBar>;
  fill?: RefFor<Sprite>;
}

export function Bar({ hue, gauge = 'normal', progress = 0, bar, fill, children, ...node }: BarProps & Filling) {
  const { suffix, rim } = GAUGES[gauge];
  const height = node.height ?? GAUGES[gauge].height;
  const filling = ref<Sprite>();
  return (
    <Picture name="bar" frame={`ui/bar${suffix}`} {...node} height={height}>
      <ProgressBar ref={bar} barSprite={filling} progress={progress} />
      <Picture
        frame={`ui/fill${suffix}_${hue}` as PictureName}
        width={node.width - rim}
        height={height - rim}
        sprite={[filling, fill]}
      />
      {children}
    </Picture>
  );
}
