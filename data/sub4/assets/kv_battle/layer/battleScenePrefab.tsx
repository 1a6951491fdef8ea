import type { BattleScene } from './BattleScene';

/** The scene is empty: the battle itself is a layer above it. Until that shows, the page's own colour does. */
export const battleScenePrefab = (name: string, Scene: typeof BattleScene) => (
  <node name={name}>
    <Scene />
  </node>
);
