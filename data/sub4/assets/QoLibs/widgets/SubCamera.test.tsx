import { expect, test } from 'vitest';
import { Camera, director, view } from '#engine';
import { headless } from '#engine/testing/headless';
import { SceneBase } from '../ui/SceneBase';
import { SubCamera } from './SubCamera';

async function followerOf(mainCameraName?: string) {
  const stage = await headless();
  const scene = director.runScene(
    <node>
      <SceneBase />
      <node name="Camera">
        <Camera orthoHeight={500} />
      </node>
      <node name="Far">
        <Camera orthoHeight={900} />
      </node>
    </node>,
  );
  const node = await stage.add(
    <node>
      <SubCamera mainCameraName={mainCameraName} />
    </node>,
  );
  return { main: scene.children[0].requireComponent(Camera), own: node.requireComponent(Camera), node };
}

test.each([
  [undefined, 500],
  ['Far', 900],
  ['Missing', 667],
])('following the camera %s it shows a half height of %d', async (name, height) => {
  expect((await followerOf(name)).own.orthoHeight).toBeCloseTo(height);
});

test('it follows on every resize, but only while it is enabled', async () => {
  const { main, own, node } = await followerOf();
  const followsAfter = (orthoHeight: number, screenHeight: number) => {
    main.orthoHeight = orthoHeight;
    view.setScreen(750, screenHeight);
    return Math.abs(own.orthoHeight - main.orthoHeight) < 0.01;
  };
  expect(followsAfter(400, 1600)).toBe(true);
  node.requireComponent(SubCamera).enabled = false;
  expect(followsAfter(300, 1400)).toBe(false);
  node.requireComponent(SubCamera).enabled = true;
  expect(own.orthoHeight).toBeCloseTo(main.orthoHeight);
});
