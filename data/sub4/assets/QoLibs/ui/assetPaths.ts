import type { PictureName } from '#engine';

/**
 * The names of each bundle's scenes and prefabs. The `index.ts` of a bundle, and of each folder that comes with it, adds
 * its own ("kv_battle/side"), so that a misspelt path does not compile.
 */
export interface Bundles {}

/** Scenes or prefabs: as a list of names, or as the table in which they are the keys. */
type NamesIn<Content> = Content extends readonly (infer Name)[] ? Name : keyof Content;
/** A name that ends in 1 stands for its family: "dfGameLevel1" also allows `dfGameLevel${level}`. */
type Family<Name> = Name extends `${infer Stem}1` ? `${Stem}${number}` : never;
type Parts<Bundle extends string> = Bundles[Extract<keyof Bundles, Bundle | `${Bundle}/${string}`>];
type Names<Part, Kind extends string> =
  Part extends Record<Kind, infer Content> ? Extract<NamesIn<Content>, string> : never;

export type BundleName = Exclude<keyof Bundles, `${string}/${string}`>;
export type SceneName<Bundle extends BundleName = BundleName> = Names<Parts<Bundle>, 'scenes'>;
type Prefabs<Bundle extends BundleName> = Names<Parts<Bundle>, 'prefabs'>;
export type PrefabPath<Bundle extends BundleName = BundleName> = Prefabs<Bundle> | Family<Prefabs<Bundle>>;

export interface AssetAddress<Bundle extends BundleName = BundleName> {
  bundleName: Bundle;
  path: PrefabPath<Bundle>;
}

/** The folders that a path goes through: "car" and "car/hero" for "car/hero/1". */
export type FolderOf<Path> = Path extends `${infer First}/${infer Rest}` ? First | `${First}/${FolderOf<Rest>}` : never;

/** The prefabs in a folder of a bundle, with the picture folder of the same name. Either may be missing. */
export interface AssetFolder {
  bundleName: BundleName;
  dir: FolderOf<PrefabPath | PictureName>;
}
