import { type PrefabChildren, type RefFor, refs, type Sprite } from '#engine';
import { Picture } from '../../kv_res/kit/Picture';
import { Landscape } from '../battleTab/Landscape';

/** Three tiles cover any screen; `x` puts the sun behind the hero. */
const STRIP = { x: 257, width: 3000, height: 1020, fit: 'tile' } as const;

/** A level's sky and land, centred on the screen; with `towers` also the enemy's fortress. */
export function Scenery({
  ref,
  towers,
  children,
}: {
  ref: RefFor<Landscape>;
  towers?: boolean;
  children?: PrefabChildren;
}) {
  const [farBg, bg, keep, watchtower] = refs<Sprite>(4);
  return (
    <node name="scenery">
      <Landscape ref={ref} farBg={farBg} bg={bg} ta01={towers ? keep : null} ta02={towers ? watchtower : null} />
      <Picture name="farBg" y={390} {...STRIP} sprite={farBg} />
      <Picture name="bg" y={-280} {...STRIP} sprite={bg} />
      {towers && <Picture name="ta01" x={181} y={1} sprite={keep} />}
      {towers && <Picture name="ta02" x={311} y={-21} sprite={watchtower} />}
      {children}
    </node>
  );
}
