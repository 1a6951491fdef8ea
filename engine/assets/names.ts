// The content pipeline adds every name that it makes to these interfaces (`.content/*.d.ts`),
// so that a misspelt picture, figure or sound does not compile.
export interface Pictures {
  /** Made in code: a plain white rectangle and a white disc, to be tinted. */
  white: true;
  disc: true;
}
export interface Figures {}
export interface Sounds {}

export type PictureName = keyof Pictures;
export type FigureName = keyof Figures;
export type SoundName = keyof Sounds;

// For names that are put together at run time. The compiler can't check these; the test of the content does.
export const pictureNamed = (name: string) => name as PictureName;
export const figureNamed = (name: string) => name as FigureName;
export const soundNamed = (name: string) => name as SoundName;
