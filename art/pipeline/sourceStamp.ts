import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import { ROOT } from './folders';
import { hashOf } from './Store';

/** Our own files are imported by relative path, or by an alias that begins with their folder, as `#engine/math/Vec2`. */
const OWN_IMPORT = /(?:from|import)\s*'([.#][^']*)'/g;
const PACKAGE_IMPORT = /(?:from|import)\s*'((?:@[^'/]+\/)?[a-z][^'/:]*)/g;
const FOLDER_IMPORT = /import\.meta\.glob[^(]*\(\s*'(\.[^']*)\/\*\.ts'/g;

/**
 * A hash over the modules and all that they import, made without running them: our own files, and each package's
 * `package.json`, since a new version may draw or encode differently.
 */
export function sourceStamp(...entries: string[]): string {
  const files = new Set(entries);
  const hashes = [];
  for (const file of files) {
    const source = readFileSync(file, 'utf8');
    hashes.push(hashOf(source));
    for (const [, path] of source.matchAll(OWN_IMPORT)) {
      const base = path.startsWith('#') ? resolve(ROOT, path.slice(1)) : resolve(dirname(file), path);
      const found = [`${base}.ts`, `${base}/index.ts`, base].find((candidate) => existsSync(candidate));
      if (found) files.add(found);
    }
    for (const [, name] of source.matchAll(PACKAGE_IMPORT)) {
      const description = resolve(ROOT, 'node_modules', name, 'package.json');
      if (existsSync(description)) files.add(description);
    }
    for (const [, path] of source.matchAll(FOLDER_IMPORT)) {
      const folder = resolve(dirname(file), path);
      const names = existsSync(folder) ? readdirSync(folder).toSorted() : [];
      for (const name of names) if (name.endsWith('.ts')) files.add(resolve(folder, name));
    }
  }
  return hashOf(hashes.join());
}
