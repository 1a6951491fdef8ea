// The stage on which drawn cards and skills appear.
import { Button, call, FILL, type Label, Particles, type Prefab, ref, refs, Sprite, Widget } from '#engine';
import { Beams, SlowTurn } from '../../../kv_res/kit/Beams';
import { Confetti } from '../../../kv_res/kit/bursts';
import { Picture } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { CARD } from '../cells/CardPlate';
import { CardCell, SkillCell } from '../cells/cells';
import { CellShine } from './CellShine';
import { SHINES } from './qualityShine';
import { RevealPopup } from './RevealPopup';
import { RevealStage } from './RevealStage';

const [GROUND_COLOR, RAY_COLOR] = SHINES[1].stage;
const CHEST_Y = -460;
const RAYS = 20;
/** A light ray, long enough to reach from the chest to the upper corners, also of a wide window. */
const RAY = { width: 2250, height: 360 };

function Shine() {
  const [halo, beams] = refs<Sprite>(2);
  const [burst, star] = refs(2);
  const rings = refs<Sprite>(SHINES[4].rings);
  const sparks = ref<Particles>();
  return (
    <node name="shine">
      <CellShine {...{ halo, beams, burst, star, rings, sparks }} />
      <Beams sprite={beams} color={Colors.white} radius={215} scale={0} />
      <Picture
        name="halo"
        sprite={halo}
        frame="reveal/halo"
        width={CARD.width + 20}
        height={CARD.height + 20}
        active={false}
      />
      <node ref={burst} name="burst">
        {rings.map((ring) => (
          <Picture sprite={ring} frame="reveal/ring" scale={0.6} active={false} />
        ))}
        <Picture ref={star} frame="reveal/star" y={20} scale={0} />
        <Particles
          ref={sparks}
          frames={['ui/gleam']}
          speed={[260, 900]}
          drag={4}
          size={[20, 46]}
          endScale={0.3}
          spin={[-200, 200]}
          lifetime={[0.45, 0.95]}
        />
      </node>
    </node>
  );
}

function Reveal({ name, item, isSkill }: { name: string; item: Prefab; isSkill?: boolean }) {
  const [popup, stage, confetti] = [ref<RevealPopup>(), ref<RevealStage>(), ref<Particles>()];
  const [ground, flash] = refs<Sprite>(2);
  const [chest, back, front, caption, hint, ndLight] = refs(6);
  const [nameLabel, qualityLabel] = refs<Label>(2);
  const rays = refs<Sprite>(RAYS);
  return (
    <node name={name}>
      <RevealPopup ref={popup} item={item} stage={stage} ndLight={isSkill ? ndLight : null} />
      <RevealStage
        ref={stage}
        shine={<Shine />}
        qualityLabel={isSkill ? null : qualityLabel}
        {...{ chest, ground, rays, back, front, flash, confetti, caption, nameLabel, hint }}
      />
      <Picture sprite={ground} frame="white" fit="stretch" color={GROUND_COLOR} solid>
        <Widget {...FILL} />
      </Picture>
      <node name="rays" y={CHEST_Y}>
        <SlowTurn />
        {rays.map((ray, index) => (
          <Picture
            sprite={ray}
            frame="reveal/ray"
            {...RAY}
            anchorX={0}
            angle={(360 * index) / RAYS}
            color={RAY_COLOR}
          />
        ))}
      </node>
      <node name="stars">
        <Particles
          frames={['ui/gleam']}
          playOnLoad
          burst={24}
          rate={14}
          areaX={375}
          areaY={700}
          direction={[80, 100]}
          speed={[10, 50]}
          size={[8, 22]}
          lifetime={[1.5, 3]}
        />
      </node>
      {isSkill && <Beams ref={ndLight} name="ndLight" color={SHINES[2].light} radius={400} active={false} />}
      <node ref={back} name="back" />
      <Picture frame="ui/shadow" y={CHEST_Y - 116} width={360} height={56} />
      <Picture ref={chest} name="chest" frame="reveal/chest" y={CHEST_Y} />
      <node ref={front} name="front" zIndex={1}>
        <Confetti particles={confetti} y={CHEST_Y + 40} />
      </node>
      <node ref={caption} name="caption" y={330} scale={0} active={false} zIndex={1}>
        <Text size={68} label={nameLabel} />
        {!isSkill && <Text y={82} size={46} label={qualityLabel} />}
      </node>
      <Text ref={hint} y={CHEST_Y - 164} text="点击任意处继续" size={30} opacity={0} />
      <node name="flash" opacity={0} zIndex={2}>
        <Sprite ref={flash} frame="white" fit="stretch" additive />
        <Widget {...FILL} />
      </node>
      <node name="btnContinue" zIndex={2}>
        <Widget {...FILL} />
        <Button clicks={[call(popup, 'removeUI')]} />
      </node>
    </node>
  );
}

export const DrawCardPopupPrefab = <Reveal name="DrawCardPopup" item={<CardCell bare />} />;
export const DrawSkillPopupPrefab = <Reveal name="DrawSkillPopup" item={<SkillCell bare />} isSkill />;
