import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const FILE = 'NOTICE.md';

/** Ships the notices with the package, as the licences ask. */
export const notices = (): Plugin => ({
  name: 'notices',
  apply: 'build',
  generateBundle() {
    this.emitFile({ type: 'asset', fileName: FILE, source: readFileSync(FILE, 'utf8') });
  },
});
