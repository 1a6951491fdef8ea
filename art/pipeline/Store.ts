import { createHash } from 'node:crypto';
import * as fs from 'node:fs';
import { dirname, join, relative } from 'node:path';

/** How long unused files are kept: a page that is open keeps asking for the files of the manifest that it loaded. */
const GRACE_MS = 15 * 60_000;

export const hashOf = (content: string | Uint8Array) => createHash('sha1').update(content).digest('hex').slice(0, 10);

/** Writes a file atomically. An unchanged file is left alone, so that file watchers don't fire. */
export function writeWhole(path: string, content: string | Uint8Array): void {
  if (fs.existsSync(path) && fs.readFileSync(path).equals(Buffer.from(content))) return;
  fs.mkdirSync(dirname(path), { recursive: true });
  fs.writeFileSync(`${path}.part`, content);
  fs.renameSync(`${path}.part`, path);
}

/** Writes a file, and returns its name: the stem, a hash of the content, the extension. */
export type Emit = (stem: string, extension: string, content: string | Uint8Array) => string;

interface Entry<Result> {
  result: Result;
  /** Every file that the result needs, notes of inner steps included. Relative to the notes, so a checkout can move. */
  files: string[];
}

/** One game's output folder, with a build cache: a note for each step records its result and its files. */
export class Store {
  /** The files that this build wrote or took over. */
  private readonly used = new Set<string>();

  constructor(
    private readonly folder: string,
    private readonly notes: string,
  ) {}

  readonly emit: Emit = (stem, extension, content) => {
    const name = `${stem.replace(/[^\w@-]+/g, '-')}.${hashOf(content)}.${extension}`;
    writeWhole(join(this.folder, name), content);
    this.used.add(join(this.folder, name));
    return name;
  };

  /** The result of `make`, which runs only if this key is new or one of its files is gone. */
  async cached<Result>(key: string, make: (store: Store) => Promise<Result>): Promise<Result> {
    const note = join(this.notes, `${hashOf(key)}.json`);
    let entry: Entry<Result> | undefined = fs.existsSync(note) ? JSON.parse(fs.readFileSync(note, 'utf8')) : undefined;
    if (!entry?.files?.every((file) => fs.existsSync(join(this.notes, file)))) {
      const inner = new Store(this.folder, this.notes);
      entry = { result: await make(inner), files: [...inner.used].map((path) => relative(this.notes, path)) };
      writeWhole(note, JSON.stringify(entry));
    }
    this.used.add(note);
    for (const file of entry.files) this.used.add(join(this.notes, file));
    return entry.result;
  }

  /** Deletes what this build did not use: at once, or when no build has used it for a while. */
  sweep(atOnce: boolean): void {
    const record = join(this.notes, 'unused.json');
    const before: Record<string, number> = fs.existsSync(record) ? JSON.parse(fs.readFileSync(record, 'utf8')) : {};
    const unusedSince: Record<string, number> = {};
    for (const folder of [this.folder, this.notes].filter((path) => fs.existsSync(path))) {
      for (const name of fs.readdirSync(folder)) {
        const path = join(folder, name);
        if (this.used.has(path) || path === record) continue;
        const file = relative(this.notes, path);
        const since = before[file] ?? Date.now();
        // What has no hash in its name is an older pipeline's, or half written: no page asks for it.
        const hashed = /[\da-f]{10}\.\w+$/.test(name);
        if (atOnce || !hashed || Date.now() - since > GRACE_MS) fs.rmSync(path);
        else unusedSince[file] = since;
      }
    }
    writeWhole(record, JSON.stringify(unusedSince));
  }
}
