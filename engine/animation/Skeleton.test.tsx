import { beforeEach, expect, test } from 'vitest';
import {
  BoneFollower,
  BoxCollider,
  ClipPlayer,
  Component,
  director,
  Node,
  Particles,
  physics,
  Skeleton,
} from '#engine';
import { type Headless, headless } from '#engine/testing/headless';
import { DOLL, openSampleContent } from '#engine/testing/sampleContent';

let stage: Headless;
let told: string[];
beforeEach(async () => {
  stage = await headless();
  await openSampleContent();
  told = [];
});

async function doll(): Promise<Skeleton> {
  const node = await stage.add(
    <node>
      <Skeleton figure={DOLL} animation="walk" />
      <node>
        <BoneFollower bone="hand" />
        <node>
          <BoxCollider width={10} height={10} />
        </node>
      </node>
    </node>,
  );
  const skeleton = node.requireComponent(Skeleton);
  skeleton.onComplete((entry) => told.push(entry.name));
  return skeleton;
}

test.each<[string, (it: Skeleton) => unknown, string[]]>([
  ['a loop completes at every pass', () => {}, ['walk', 'walk', 'walk', 'walk']],
  ['a replaced animation never completes, and one that does not loop once', (it) => it.set('strike'), ['strike']],
  ['a cleared one never', (it) => it.clear(), []],
  ['a missing one changes nothing', (it) => expect(it.set('fly')).toBeNull(), ['walk', 'walk', 'walk', 'walk']],
  ['a queued one follows after the pass', (it) => it.queue('strike'), ['walk', 'strike']],
  [
    'a new parent changes nothing',
    (it) => it.node.setParent(director.root.addChild(new Node())),
    ['walk', 'walk', 'walk', 'walk'],
  ],
  ['nor does a pause of physics', () => (physics.enabled = false), ['walk', 'walk', 'walk', 'walk']],
  ['time scale 0 freezes', (it) => (it.timeScale = 0), []],
  ['a hidden one stands still', (it) => (it.node.active = false), []],
  [
    'a flow that waits for a missing one goes on',
    (it) => [it.clear(), it.playThen('fly', () => told.push('on'))],
    ['on'],
  ],
  [
    'each event is told, even when one frame passes both',
    (it) => [(it.timeScale = 90), (it.set('strike')!.onEvent = (name) => told.push(name))],
    ['blow at 0.25', 'blow at 0.75', 'strike'],
  ],
  ['an event that replaces the animation is its last word', (it) => (it.set('strike')!.onEvent = () => it.clear()), []],
])('%s', async (_, act, expected) => {
  const skeleton = await doll();
  stage.step(20);
  act(skeleton);
  stage.step(100);
  expect(told).toEqual(expected);
});

test('a missing skin leaves the old one', async () => {
  const skeleton = await doll();
  skeleton.skin = 'bare';
  skeleton.skin = 'golden';
  expect([skeleton.skin, skeleton.skins]).toEqual(['bare', ['default', 'bare']]);
});

test('a body under a bone follows the animation', async () => {
  (await doll()).set('strike');
  stage.step(30);
  expect(physics.raycast({ x: 200, y: 0 }, { x: 0, y: 0 })?.point.x).toBeCloseTo(55, 1);
});

test('what is asked of a figure that is still loading holds when it has come', async () => {
  const [playing, waiting] = [0, 1].map(() =>
    director.root.addChild(new Node()).addComponent(Skeleton, { figure: DOLL }),
  );
  playing.playThen('strike', () => told.push('struck'));
  waiting.playThen('fly', () => told.push('missing'));
  await stage.run(1.2);
  expect(told).toEqual(['missing', 'struck']);
});

test('a clip holds its last key, and particles die out', async () => {
  const node = await stage.add(
    <node>
      <ClipPlayer
        playOnLoad
        clip={{
          tracks: [
            {
              property: 'opacity',
              keys: [
                [0, 0],
                [0.5, 200],
                [1, 10],
              ],
            },
          ],
        }}
      />
      <Particles playOnLoad burst={5} rate={30} duration={0.2} lifetime={[0.5, 0.6]} />
    </node>,
  );
  const state = () => [Math.round(node.opacity), node.requireComponent(Particles).particleCount > 5];
  stage.step(15);
  expect(state()).toEqual([100, true]);
  stage.step(60);
  expect(state()).toEqual([10, false]);
});

test("what an animation's end activates gets start before its first update", async () => {
  class Latecomer extends Component {
    override start = () => told.push('start');
    override update = () => told.push('update');
  }
  const skeleton = await doll();
  skeleton.playThen('walk', () => skeleton.node.addComponent(Latecomer));
  stage.step(31);
  expect(told).toEqual(['walk', 'start', 'update']);
});
