import { FILL, type PrefabChildren, type RefFor, refs, type Sprite, Widget } from '#engine';
import { Picture } from '../../kv_res/kit/Picture';
import { Sky } from '../../kv_res/kit/Sky';
import { BgFit, QoFullFitType } from '../../QoLibs/widgets/BgFit';
import { Landscape } from '../battleTab/Landscape';

/** Five tiles cover a phone on its side. `x` only decides which props stand behind the convoy. */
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
  const [bare, sky, farBg, bg, keep, watchtower] = refs<Sprite>(6);
  return (
    <node name="scenery">
      <Widget {...FILL} />
      <Landscape
        ref={ref}
        bare={towers ? null : bare}
        sky={sky}
        farBg={farBg}
        bg={bg}
        ta01={towers ? keep : null}
        ta02={towers ? watchtower : null}
      />
      {!towers && (
        <Picture name="bare" sprite={bare} frame="white" fit="stretch" color="#a6d9d0">
          <Widget {...FILL} />
        </Picture>
      )}
      <node name="strips" y={ROAD_Y} height={TALLEST}>
        <Widget left={0} right={0} />
        <BgFit fitType={QoFullFitType.HEIGHT} />
        <Sky y={270 - ROAD_Y} sprite={sky} />
        <Picture name="farBg" y={390 - ROAD_Y} {...STRIP} sprite={farBg} />
        <Picture name="bg" y={-280 - ROAD_Y} {...STRIP} sprite={bg} />
      </node>
      {towers && <Picture name="ta01" x={181} y={1} sprite={keep} />}
      {towers && <Picture name="ta02" x={311} y={-21} sprite={watchtower} />}
      {children}
    </node>
  );
}
