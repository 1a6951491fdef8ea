import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const FILE = 'NOTICE.md';
/** Pictures don't tell the bundler what they were made from. The emoji's licence stands in `FILE` itself. */
const IN_PICTURES = ['@fontsource/zcool-kuaile'];

const packageOf = (file: string) => /node_modules[\\/]((?:@[^\\/]+[\\/])?[^\\/]+)/.exec(file)?.[1].replace('\\', '/');

const licenceOf = (name: string) =>
  `\n## ${name}\n\n\`\`\`text\n${readFileSync(`node_modules/${name}/LICENSE`, 'utf8').trim()}\n\`\`\`\n`;

/** Ships the notices, and with them the licence of every package that ships, as the licences ask. */
export const notices = (): Plugin => ({
  name: 'notices',
  apply: 'build',
  generateBundle(_, bundle) {
    const files = Object.values(bundle).flatMap((it) => (it.type === 'chunk' ? it.moduleIds : it.originalFileNames));
    const packages = new Set([...IN_PICTURES, ...files.map(packageOf).filter((name) => name !== undefined)]);
    const source = readFileSync(FILE, 'utf8') + [...packages].toSorted().map(licenceOf).join('');
    this.emitFile({ type: 'asset', fileName: FILE, source });
  },
});
