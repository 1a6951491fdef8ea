// What a game's drawing code hands to the pipeline. Everything here is in the space of SVG:
// design pixels, y down, degrees clockwise. The pipeline turns it into the engine's y-up files.
import type { Bones, Pose } from './bones';

/** The default export of a game's `index.ts`. */
export interface Art {
  pictures: Picture[];
  figures: Figure[];
}

export type Box = [x: number, y: number, width: number, height: number];

export interface Picture {
  /** "folder/name". One folder is one atlas. */
  name: string;
  /** Pictures of a folder that name the same page share image files of their own, which can load without the others. */
  page?: string;
  /** Markup without the `<svg>` element. Its 0,0 is the pivot. No `<text>`: see `lettering`. */
  svg: string;
  /** The part of the drawing that is the picture, in whole pixels. Without it: all that is drawn within 1024 of 0,0. */
  box?: Box;
  /** Edges that keep their size when the picture is sliced. Needs `box`. */
  borders?: [left: number, top: number, right: number, bottom: number];
  /** The directions in which the picture repeats. Needs `box`. */
  tiled?: 'x' | 'y' | 'xy';
  /** Pixels to a design pixel on a 1x screen: 2 for what is shown much enlarged, 0.5 for soft glows. */
  density?: number;
  /** Dense screens get the 1x pixels too: a quarter of the memory, for large scenery. */
  coarse?: boolean;
}

/** Bones and clips, stored once for a whole family of figures. */
export interface Rig<Bone extends string = string> {
  /** Unique in the game; names the file. */
  name: string;
  bones: Bones<Bone>;
  clips: Record<string, Clip<Bone>>;
}

export interface Clip<Bone extends string = string> {
  seconds: number;
  /** The pose at `t`, from 0 to 1. A loop must end as it starts. */
  pose(t: number): Pose<Bone>;
  events?: { at: number; name: string }[];
  /** Poses stored for each second, 30 if not given. The engine blends between them. */
  rate?: number;
}

export interface Figure {
  name: string;
  rig: Rig;
  /** The figure's names for clips of the rig. Without it: every clip under its own name. */
  animations?: Record<string, string>;
  /** Parts in drawing order; the default skin stands first. All their pictures lie in one folder. */
  skins: Record<string, Part[]>;
  /** Further names for bones, at an offset in the bone's space. */
  points?: Record<string, [bone: string, x: number, y: number]>;
  scale?: number;
}

export interface Part {
  bone: string;
  /** Full picture names. The bone's `look` picks one, null shows nothing; beyond the list it is the first. */
  pictures: (string | null)[];
  /** Where the picture's pivot lies in the bone's space. */
  x?: number;
  y?: number;
  scale?: number;
  additive?: boolean;
}

/** The folder in the name of a picture or sound; '' if it has none. */
export const folderOf = (name: string): string => name.slice(0, Math.max(0, name.lastIndexOf('/')));

export const onPage = (page: string, pictures: Picture[]): Picture[] => pictures.map((it) => ({ ...it, page }));

/** A box with 0,0 in its middle. */
export const centred = (width: number, height = width): Box => [-width / 2, -height / 2, width, height];

export const allOf = (...lots: Partial<Art>[]): Art => ({
  pictures: lots.flatMap((lot) => lot.pictures ?? []),
  figures: lots.flatMap((lot) => lot.figures ?? []),
});
