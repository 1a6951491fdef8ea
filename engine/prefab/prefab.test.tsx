import { expect, test } from 'vitest';
import { Button, Call, call, Color, Component, instantiate, Label, type Node, ref, Sprite } from '#engine';

class Panel extends Component {
  title!: Label;
  rows: Node[] = [];
  shade = new Color();
  price = 0;
  heard: string[] = [];

  get firstRow(): Node {
    return this.rows[0];
  }

  close(_event: unknown, data: string): void {
    this.heard.push(data);
  }
}

const panel = ref<Panel>();
const title = ref<Label>();
const row = ref();
const Shop = (
  <node name="Shop" width={600}>
    <Button clicks={[call(panel, 'close', 'x'), call(panel, 'close', 'x')]} />
    <Panel ref={panel} title={title} rows={[row]} shade="#102030" price={3} />
    <node ref={row}>
      <Label ref={title} text="old" />
    </node>
  </node>
);

test.each([
  ['the prefab', () => instantiate(Shop)],
  ['a live node', () => instantiate(instantiate(Shop))],
])('in an instance of %s references and handlers point inside it', (_, make) => {
  const [other, shop] = [make(), make()];
  const own = shop.requireComponent(Panel);
  expect(own.firstRow).toBe(shop.children[0]);
  expect(own.title).toBe(shop.children[0].components[0]);
  Call.fireAll(shop.requireComponent(Button).clicks, null);
  own.shade.r = 0;
  expect(own.heard).toEqual(['x']);
  expect(other.requireComponent(Panel)).toMatchObject({ heard: [], shade: { r: 0x10, b: 0x30 } });
});

test('a copy of a live node has its editable values as they are now, and fresh run-time fields', () => {
  const shop = Object.assign(instantiate(Shop), { x: 7, active: false });
  Object.assign(shop.requireComponent(Panel), { price: 9, heard: ['before'] }).title.text = 'new';
  const copy = instantiate(shop);
  expect(copy).toMatchObject({ x: 7, active: false });
  expect(copy.uuid).not.toBe(shop.uuid);
  expect(copy.requireComponent(Panel)).toMatchObject({ price: 9, heard: [], title: { text: 'new' } });
});

test('the root can be read without an instance', () => {
  expect([Shop.root.width, Shop.settingsOf(Panel)?.price, Shop.settingsOf(Sprite)]).toEqual([600, 3, null]);
});

test('a reference that no element carries is refused', () => {
  const lost = (
    <node>
      <Panel title={ref<Label>()} />
    </node>
  );
  expect(() => instantiate(lost)).toThrow('Panel.title: the reference points to nothing');
});

/** The type check fails if one of these ever compiles. */
export const mistakes = () => [
  // @ts-expect-error an unknown property
  <Sprite fram="white" />,
  // @ts-expect-error a picture that nobody drew
  <Sprite frame="ui/no_such_picture" />,
  // @ts-expect-error a missing reference
  <Panel />,
  // @ts-expect-error a reference to another class
  <Panel title={ref<Sprite>()} />,
  // @ts-expect-error a getter is no property
  <Panel title={title} firstRow={row} />,
  // @ts-expect-error a hook is no property
  <Sprite onLoad={() => {}} />,
  // @ts-expect-error a reference on an element of another class
  <Sprite ref={title} />,
  // @ts-expect-error a reference is only a name: nothing can be read from it
  title.read,
  // @ts-expect-error a method that the panel does not have
  <Button clicks={[call(panel, 'clos')]} />,
];
