import { ref } from '#engine';
import type { Landscape } from '../battleTab/Landscape';
import { MainScene } from './MainScene';
import { Scenery } from './Scenery';

const bg = ref<Landscape>();

/** Seen only while a tab's page or its scenery is missing. */
export const Main = (
  <node name="Main">
    <MainScene bg={bg} />
    <Scenery ref={bg} />
  </node>
);
