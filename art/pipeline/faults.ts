// Mistakes in drawing code that would else show only as a hole on the screen.
import { folderOf, type Art, type Figure, type Picture } from '../core/content';
import { picturesOf } from './figures';
import { staysWhole } from './rasterise';

const repeated = (names: string[]) => {
  const seen = new Set<string>();
  return names.filter((name) => seen.size === seen.add(name).size);
};

function* pictureFaults(picture: Picture): Generator<string> {
  const { name, svg, box, borders, density = 1 } = picture;
  if (!name.includes('/')) yield 'lies in no folder';
  if (svg.includes('<text')) yield "has text, which depends on the machine's fonts: use lettering";
  const slip = /NaN|undefined|\[object /.exec(svg);
  if (slip) yield `has "${svg.slice(Math.max(0, slip.index - 30), slip.index + 20)}" in its markup`;
  if (!staysWhole(picture)) return;
  if (!box || (box[2] * density) % 1 || (box[3] * density) % 1)
    yield 'is sliced or tiled: it needs a box of whole pixels';
  else if (borders && (borders[0] + borders[2] > box[2] || borders[1] + borders[3] > box[3])) {
    yield 'has borders wider than itself';
  }
}

function* figureFaults(figure: Figure, pictures: Set<string>): Generator<string> {
  const { rig, animations = {}, skins, points = {} } = figure;
  const used = picturesOf(figure);
  for (const name of new Set(used)) if (!pictures.has(name)) yield `lacks the picture "${name}"`;
  if (new Set(used.map(folderOf)).size !== 1) yield 'must have its pictures in one folder';
  for (const clip of Object.values(animations)) if (!rig.clips[clip]) yield `lacks the clip "${clip}"`;
  const bones = Object.values(skins).flatMap((parts) => parts.map((part) => part.bone));
  bones.push(...Object.values(points).map(([bone]) => bone));
  for (const bone of new Set(bones)) if (!rig.bones[bone]) yield `lacks the bone "${bone}"`;
}

export function faultsOf({ pictures, figures }: Art): string[] {
  const names = pictures.map(({ name }) => name);
  const known = new Set(names);
  return [
    ...repeated(names).map((name) => `Two pictures are called "${name}"`),
    ...repeated(figures.map(({ name }) => name)).map((name) => `Two figures are called "${name}"`),
    ...pictures.flatMap((picture) => [...pictureFaults(picture)].map((fault) => `Picture "${picture.name}" ${fault}`)),
    ...figures.flatMap((figure) => [...figureFaults(figure, known)].map((fault) => `Figure "${figure.name}" ${fault}`)),
  ];
}
