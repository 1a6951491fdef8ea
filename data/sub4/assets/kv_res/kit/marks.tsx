import { type NodeProps } from '#engine';
import { Icon, Picture } from './Picture';

/** The red dot that marks something to claim or buy. */
export const RedDot = (node: NodeProps) => <Picture name="redDot" frame="ui/dot" {...node} />;

/** The mark on the corner of a button that costs a video. */
export const VideoMark = (node: NodeProps & { size?: number }) => (
  <Icon name="video" icon="video" size={66} {...node} />
);
