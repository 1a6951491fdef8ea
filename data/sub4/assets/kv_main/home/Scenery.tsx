import { type PrefabChildren, type RefFor, refs, type Sprite } from '#engine';
import { Picture } from '../../kv_res/kit/Picture';
import { BgFit, QoFullFitType } from '../../QoLibs/widgets/BgFit';
import { Landscape } from '../battleTab/Landscape';

/** Five tiles cover a phone on its side, and an odd number of them has the sun at `x`, behind the hero. */
const STRIP = { x: 257, width: 5000, height: 1020, fit: 'tile' } as const;
/** The middle of the road, which stays in place while the strips grow: convoy and towers stand on it. */
const ROAD_Y = -256;
/** On a screen taller than this, as folding phones have, the strips grow: they would end above the tab bar. */
const TALLEST = 1660;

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
      <node name="strips" y={ROAD_Y} height={TALLEST}>
        <BgFit fitType={QoFullFitType.HEIGHT} />
        <Picture name="farBg" y={390 - ROAD_Y} {...STRIP} sprite={farBg} />
        <Picture name="bg" y={-280 - ROAD_Y} {...STRIP} sprite={bg} />
      </node>
      {towers && <Picture name="ta01" x={181} y={1} sprite={keep} />}
      {towers && <Picture name="ta02" x={311} y={-21} sprite={watchtower} />}
      {children}
    </node>
  );
}
