import { posix } from 'node:path';
import type { Plugin } from 'vite';

/** By page: the scripts that it asks for right after its start, whatever the player does. */
const NEXT: Record<string, readonly string[] | undefined> = {
  'data/sub4/index.html': ['home', 'QoC_CONFIG', 'QoC', 'kv_res', 'kv_main', 'gameTables'],
};

/**
 * Lets a built page fetch those scripts beside its first ones: on a phone's network each further turn takes 0.2 s. Unlike
 * "modulepreload", these hints only fill the cache, so a script that fails here is simply fetched again.
 */
export const preloads = (): Plugin => ({
  name: 'preloads',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(_html, { path, bundle = {} }) {
      const page = path.slice(1);
      const scripts = Object.values(bundle).filter((it) => it.type === 'chunk' && NEXT[page]?.includes(it.name));
      return scripts.map(({ fileName }) => ({
        tag: 'link',
        attrs: {
          rel: 'preload',
          as: 'script',
          crossorigin: true,
          fetchpriority: 'low',
          href: posix.relative(posix.dirname(page), fileName),
        },
        injectTo: 'head',
      }));
    },
  },
});
