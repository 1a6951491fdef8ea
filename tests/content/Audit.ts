import { readdirSync, readFileSync } from 'node:fs';
import { BoneFollower, bundles, content, Prefab, Skeleton } from '#engine';
import type { Art } from '../../art/core/content';
import { groupBy } from '../../art/pipeline/atlas';
import { pictureNames } from '../../art/pipeline/declarations';
import { manifestFile } from '../../art/pipeline/folders';
import { GAMES, type Game } from '../../art/pipeline/games';
import type { Manifest } from '../../engine/assets/formats';

/** What code needs of a figure. An event is written as "animation:event". */
export interface Needs {
  animations?: string[];
  skins?: string[];
  bones?: string[];
  events?: string[];
}

const QUOTED = /(['"])([^'"\n]+)\1/g;
/** A template that the compiler checks, as `ui/button_${hue}`. */
const TYPED_TEMPLATE = /(?<!Named\()`(\w+\/[\w/]*\$\{[^`]*)`/g;
const PLAYED = /\.(?:set|queue|playThen|duration)\('(\w+)'(?:\)|, (?:true|false|\(\) =>|resolve))/g;

const manifestOf = (game: Game) => JSON.parse(readFileSync(manifestFile(game), 'utf8')) as Manifest;

function sourceOf(game: Game): string {
  const folder = `${GAMES[game]}/assets`;
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8'))
    .join('\n');
}

/**
 * Compares what a running game can ask for with what the pipeline has made.
 * Names that stand whole in the code are checked by the compiler; here they only count as used.
 */
export class Audit {
  readonly missing = new Set<string>();
  private readonly manifest: Manifest;
  private readonly made: Set<string>;
  private readonly source: string;
  /** Every quoted text of the game's code. */
  private readonly words: Set<string>;
  private readonly asked = new Set<string>();

  constructor(game: Game) {
    const manifest = (this.manifest = manifestOf(game));
    this.made = new Set([...pictureNames(manifest), ...Object.keys(manifest.figures), ...Object.keys(manifest.sounds)]);
    this.source = sourceOf(game);
    this.words = new Set([...this.source.matchAll(QUOTED)].map((match) => match[2]));
  }

  pictures(...names: string[]): void {
    for (const name of names) this.ask(name, content.hasPicture(name));
  }

  sounds(...names: string[]): void {
    for (const name of names) this.ask(name, content.hasSound(name));
  }

  async figure(name: string, { animations = [], skins = [], bones = [], events = [] }: Needs = {}): Promise<void> {
    this.ask(name, content.hasFigure(name));
    if (!content.hasFigure(name)) return;
    const figure = await content.readFigure(name);
    const hasEvent = ([animation, event]: string[]) =>
      figure.animations.get(animation)?.events.some((it) => it.name === event) ?? false;
    for (const it of animations) this.ask(`${name} ${it}`, figure.animations.has(it));
    for (const it of skins) this.ask(`${name} skin ${it}`, figure.skins.has(it));
    for (const it of bones) this.ask(`${name} bone ${it}`, figure.points.has(it));
    for (const it of events) this.ask(`${name} event ${it}`, hasEvent(it.split(':')));
  }

  /** Builds every prefab and scene of every bundle, and asks for all that they name. */
  async prefabs(): Promise<void> {
    for (const name of bundles.names) {
      const bundle = await bundles.load(name);
      for (const path of bundle.prefabPaths) await this.visit((await bundle.loadPrefab(path)).prefab);
      for (const scene of bundle.sceneNames) await this.visit((await bundle.loadScene(scene)).prefab);
    }
  }

  /** Pictures and figures that the code names, but only another game has: the compiler knows the names of all games. */
  foreignNames(): string[] {
    const manifests = (Object.keys(GAMES) as Game[]).map(manifestOf);
    const names = manifests.flatMap((it) => [...pictureNames(it), ...Object.keys(it.figures)]);
    return names.filter((name) => this.words.has(name) && !this.made.has(name));
  }

  /** Animations that code plays by a quoted name, and that no figure has: a net below the lists of the tests. */
  async unknownAnimations(): Promise<string[]> {
    const figures = await Promise.all(Object.keys(this.manifest.figures).map((name) => content.readFigure(name)));
    const played = [...this.source.matchAll(PLAYED)].map((match) => match[1]);
    return played.filter((name) => !figures.some((figure) => figure.animations.has(name)));
  }

  /** Pictures, figures and sounds that nothing asks for, and as "figure animation" the animations that nothing plays. */
  async leftovers(): Promise<string[]> {
    const templates = [...this.source.matchAll(TYPED_TEMPLATE)].map(
      ([, text]) => new RegExp(`^${text.replace(/\$\{[^}]*\}/g, '(\\w*?)')}$`),
    );
    const fillsTemplate = (name: string) =>
      templates.some((template) =>
        template
          .exec(name)
          ?.slice(1)
          .every((hole) => !hole || this.words.has(hole)),
      );
    const unused = new Set(
      [...this.made].filter((it) => !this.asked.has(it) && !this.words.has(it) && !fillsTemplate(it)),
    );

    for (const name of Object.keys(this.manifest.figures)) {
      const figure = await content.readFigure(name);
      // A figure's parts are not reported one by one: the figure itself is.
      for (const part of figure.pictures.keys()) if (part !== name) unused.delete(part);
      if (unused.has(name)) continue;
      for (const animation of figure.animations.keys())
        if (!this.words.has(animation)) unused.add(`${name} ${animation}`);
    }
    return [...unused];
  }

  /** As "figure skin name" and "figure bone name": what nothing asks for, and no picture needs. */
  unusedJoints({ figures }: Art): string[] {
    const named = figures.flatMap(({ name, skins, points = {} }) => [
      ...Object.keys(skins)
        .slice(1)
        .map((skin) => `${name} skin ${skin}`),
      ...Object.keys(points).map((point) => `${name} bone ${point}`),
    ]);
    // The rigs of one body have the same bones: it is enough that one figure wears a scarf.
    const used = new Set(
      figures.flatMap(({ rig, skins, points = {} }) => [
        ...Object.values(rig.bones).map(([parent]) => parent),
        ...Object.values(skins).flatMap((parts) => parts.map(({ bone }) => bone)),
        ...Object.values(points).map(([bone]) => bone),
      ]),
    );
    const bare = [...groupBy(figures, ({ rig }) => rig.name).values()].flatMap(([{ name, rig }]) =>
      Object.keys(rig.bones).flatMap((bone) => (used.has(bone) ? [] : `${name} bone ${bone}`)),
    );
    return [...named, ...bare].filter((it) => !this.asked.has(it));
  }

  private ask(name: string, exists: boolean): void {
    this.asked.add(name);
    if (!exists) this.missing.add(name);
  }

  private async visit(value: unknown, figureAbove?: string): Promise<void> {
    if (typeof value === 'string') {
      if (this.made.has(value)) this.asked.add(value);
    } else if (value instanceof Prefab) {
      if (typeof value.values.frame === 'string') this.pictures(value.values.frame);
      const { figure, animation, skin } = value.settingsOf(Skeleton) ?? {};
      if (figure) await this.figure(figure, { animations: animation ? [animation] : [], skins: skin ? [skin] : [] });
      const bone = value.settingsOf(BoneFollower)?.bone;
      if (bone && figureAbove) await this.figure(figureAbove, { bones: [bone] });
      if (value.type !== 'node') await this.visit(value.values);
      for (const child of value.children) await this.visit(child, figure ?? undefined);
    } else if (Array.isArray(value) || (value && Object.getPrototypeOf(value) === Object.prototype)) {
      for (const inner of Object.values(value)) await this.visit(inner);
    }
  }
}

/** Whole numbers from 1. */
export const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);
