import { FILL, Sprite, Widget } from '#engine';
import type { BattleScene } from './BattleScene';

/** The scene is only a plain background: the battle itself is a layer above it. */
export const battleScenePrefab = (name: string, Scene: typeof BattleScene) => (
  <node name={name}>
    <Scene />
    <node name="Bg">
      <Widget {...FILL} />
      <Sprite frame="white" fit="stretch" color="#2b1838" />
    </node>
  </node>
);
