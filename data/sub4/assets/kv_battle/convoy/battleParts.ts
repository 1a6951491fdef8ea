import { type ProgressBar, ref, refs, type Skeleton, type Sprite } from '#engine';
import type { Chariot } from '../../kv_res/theme/Chariot';
import type { FireButtons } from '../hud/FireButtons';
import type { WaveSpawner } from '../waves/WaveSpawner';

/** The refs that the components of a battle layer's prefab share: each component sets its own and reads the others. */
export const battleParts = () => ({
  // Set by `battleLayerPrefab`.
  camera: ref(),
  spawner: ref<WaveSpawner>(),
  // Set by <Convoy>; `superHero` by <EffectsTop>.
  selfNode: ref(),
  car: refs(3),
  carRight: refs(3),
  roleCar: ref(),
  superHero: ref(),
  chariot: ref<Chariot>(),
  che04: ref<Sprite>(),
  role: ref<Skeleton>(),
  // Set by <Effects> and <EffectsTop>.
  effectLayer: ref(),
  effectTopLayer: ref(),
  wreck: ref<Skeleton>(),
  // Set by <BattleHud>; `fireButtons` and `foodIcon` by the tray in it.
  fireButtons: ref<FireButtons>(),
  journey: { progress: ref<ProgressBar>(), role: ref(), warnNode: ref() },
  coinIcon: ref(),
  foodIcon: ref(),
});

export type BattleParts = ReturnType<typeof battleParts>;
