import { type NodeProps } from '#engine';
import { Icon, Picture } from './Picture';

/** Something waits here. */
export const RedDot = (node: NodeProps) => <Picture name="redDot" frame="ui/dot" {...node} />;

/** On the corner of a button that costs a video. */
export const VideoMark = (node: NodeProps & { size?: number }) => (
  <Icon name="video" icon="video" size={66} {...node} />
);
