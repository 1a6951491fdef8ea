import { ref, Sprite } from '#engine';
import type { Landscape } from '../battleTab/Landscape';
import { MainScene } from './MainScene';
import { Scenery } from './Scenery';

const bg = ref<Landscape>();

export const Main = (
  <node name="Main">
    <MainScene bg={bg} />
    {/* Shows where the level's scenery could not be loaded. */}
    <Sprite fit="stretch" frame="white" color="#a6d9d0" />
    <Scenery ref={bg} />
  </node>
);
