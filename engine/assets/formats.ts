// The files that the content pipeline (`art/`) writes and the engine reads. Lengths are design pixels.

/** A game's `manifest.json`: all that must be known before anything is loaded. */
export interface Manifest {
  /** By folder: "car/t1_1" holds the pictures "car/t1_1/…". */
  atlases: Record<string, AtlasData>;
  /** Figure name to the folder of the atlas that holds its parts. */
  figures: Record<string, string>;
  /** Figure name to the file of its `RigData`, shared by the whole family. */
  rigs: Record<string, string>;
  sounds: Record<string, SoundData>;
}

export interface AtlasData {
  pages: PageData[];
  /** By the picture's name within the folder. */
  pictures: Record<string, PictureData>;
  /** A `FigureFile`, if figures are made of these pictures. */
  figures?: string;
}

export interface PageData {
  width: number;
  height: number;
  /** The page's image at one and at two pixels to a design pixel. */
  files: [string, string];
}

/** y runs down here, as in the drawings. */
export type PictureData = [
  page: number,
  // The trimmed picture's rectangle on its page.
  x: number,
  y: number,
  width: number,
  height: number,
  // The trimmed rectangle's place within the untrimmed picture, and the untrimmed size.
  left: number,
  top: number,
  fullWidth: number,
  fullHeight: number,
  // The drawing's own origin within the untrimmed picture: the joint of a figure's part.
  pivotX: number,
  pivotY: number,
  /** Edges that keep their size when the picture is sliced. Sliced and tiled pictures are never trimmed. */
  borders?: [left: number, top: number, right: number, bottom: number],
];

export interface FigureFile {
  figures: Record<string, FigureData>;
}

export interface FigureData {
  /** The figure's animation names, each with the clip of the rig that it plays. */
  animations: Record<string, string>;
  /** Parts in drawing order, by skin; the default skin stands first. */
  skins: Record<string, PartData[]>;
  /** Further names for bones of the rig, optionally at an offset (y up) in the bone's space. */
  points?: Record<string, [bone: string, x: number, y: number]>;
  /** Scales the rig and its parts. */
  scale?: number;
}

export interface PartData {
  bone: string;
  /** Full picture names. The bone's `look` picks one (a face, a frame); beyond the list it is the first. */
  pictures: (string | null)[];
  /** Offset (y up) and scale of the picture's pivot in the bone's space. */
  x?: number;
  y?: number;
  scale?: number;
  additive?: boolean;
}

export interface RigData {
  bones: string[];
  clips: Record<string, ClipData>;
}

/** Numbers for one bone at one moment: matrix a b c d x y in figure space (y up), opacity 0 to 1, look. */
export const BONE_STRIDE = 8;

export interface ClipData {
  /** Seconds, more than 0. */
  duration: number;
  /** Evenly spaced poses from the start to the very end, each `bones x BONE_STRIDE` numbers; two at least. */
  samples: number[];
  events?: { time: number; name: string }[];
}

export interface SoundData {
  /**
   * Variants. Several may lie in one file, each from its `start` (seconds). Music has its pieces here, in their order: each
   * is a file, which fades into the next one after `length`.
   */
  takes: { file: string; start: number; length: number }[];
  /** Seamless loop points in seconds of the file, for endless effects. */
  loop?: [start: number, end: number];
  /** The mixing limits for this sound; music has none. */
  plan?: SoundPlan;
}

export interface SoundPlan {
  /** Sounds of one plan share its limits. */
  name: string;
  atOnce: number;
  /** Seconds between two starts. */
  gap: number;
  /** With all channels taken the higher rank wins. The constants of `Mixer` say what else depends on it. */
  rank: number;
  /** Decibels by which the music is ducked while this sound plays. */
  duck?: number;
}
