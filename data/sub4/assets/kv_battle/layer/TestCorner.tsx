import { Button, call, Label, type Prefab, ref, type RefTo, Widget } from '#engine';
import type { WaveSpawner } from '../waves/WaveSpawner';
import { TestButtons } from './TestButtons';

/** The developer's two test buttons, under the journey bar. */
export function TestCorner({ spawner }: { spawner: RefTo<WaveSpawner> }): Prefab {
  const buttons = ref<TestButtons>();
  const button = (method: 'onBtnGM' | 'onBtnGMWin', text: string, y: number) => (
    <node name={method} y={y} width={80} height={60} opacity={110}>
      <Label text={text} fontSize={22} outline={2} />
      <Button clicks={[call(buttons, method)]} />
    </node>
  );
  return (
    <node name="GM">
      <Widget top={290} right={44} />
      <TestButtons ref={buttons} spawner={spawner} />
      {button('onBtnGM', '出怪', 0)}
      {button('onBtnGMWin', '胜利', -64)}
    </node>
  );
}
