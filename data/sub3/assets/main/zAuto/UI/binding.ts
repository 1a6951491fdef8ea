import { Button, Label, type Node, Sprite } from '#engine';

const COMPONENTS = { btn: Button, lab: Label, spr: Sprite };

type NameOf<Path> = Path extends `${string}/${infer Rest}` ? NameOf<Rest> : Path & string;
type PartNamed<Name> = Name extends `${infer Prefix extends keyof typeof COMPONENTS}_${string}`
  ? InstanceType<(typeof COMPONENTS)[Prefix]>
  : Node;
type Bound<Path> = { readonly [Name in NameOf<Path>]: PartNamed<Name> };

/** Finds a screen's nodes by path. Each field is named as its node, whose prefix says what it holds: btn_, lab_, spr_ or nod_. */
export function binding<const Paths extends string[]>(...paths: Paths): (root: Node) => Bound<Paths[number]> {
  const entry = (root: Node, path: string) => {
    const node = root.getChildByPath(path);
    if (!node) throw new Error(`${root.name} has no node ${path}`);
    const type = COMPONENTS[node.name.slice(0, 3) as keyof typeof COMPONENTS];
    return [node.name, type ? node.requireComponent<unknown>(type) : node];
  };
  return (root) => Object.fromEntries(paths.map((path) => entry(root, path))) as Bound<Paths[number]>;
}
