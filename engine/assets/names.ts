// The content pipeline adds every name that it makes to these interfaces (`.content/*.d.ts`),
// so that a misspelt picture, figure or sound does not compile.
export interface Pictures {}
export interface Figures {}
export interface Sounds {}

export type PictureName = keyof Pictures;
export type FigureName = keyof Figures;
export type SoundName = keyof Sounds;
