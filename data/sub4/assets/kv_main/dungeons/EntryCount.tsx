import { type Label, Layout, type NodeProps, type PrefabChildren, ref, type RefFor, type Sprite } from '#engine';
import { FACE_LIFT } from '../../kv_res/kit/buttons';
import { VideoMark } from '../../kv_res/kit/marks';
import { Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { EntryCounter } from './EntryCounter';

interface EntryCountProps extends NodeProps {
  counter: RefFor<EntryCounter>;
  /** Shown to the left of the key. */
  children?: PrefabChildren;
}

/** The face of a dungeon's start button: a key or a video mark, and the count. */
export function EntryCount({ counter, children }: EntryCountProps) {
  const parts = { spKey: ref<Sprite>(), videoNode: ref(), lblNum: ref<Label>() };
  return (
    <node name="count" y={FACE_LIFT}>
      <EntryCounter ref={counter} {...parts} />
      <Layout spacingX={8} />
      {children}
      <Picture name="key" frame="dungeon/ys1" width={54} height={54} sprite={parts.spKey} />
      <VideoMark ref={parts.videoNode} />
      <Text size={36} label={parts.lblNum} />
    </node>
  );
}
