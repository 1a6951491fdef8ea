import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';
import { POSTER } from '../../data/sub4/assets/main/poster.ts';
import { type Poster, posterMarkup } from './poster.ts';

export const START_PAGES = ['index.html', 'data/sub2/index.html', 'data/sub3/index.html', 'data/sub4/index.html'];
/** Shows one prefab or scene, for tests and tools. */
export const STAGE_PAGE = 'tools/seeing/stage.html';

/** By the game's folder: what its page shows instead of the plain splash. */
const POSTERS: Record<string, Poster | undefined> = { 'data/sub4': POSTER };

const frame = (name: string) => readFileSync(`box/${name}.html`, 'utf8');

/**
 * Gives every start page the frame in `box/`. Ahead of all its scripts runs the host's stand-in under `npm start`, and the
 * monkey in its own mode.
 */
export const pageFrame = (mode: string): Plugin => ({
  name: 'page-frame',
  configureServer(server) {
    const print = server.printUrls.bind(server);
    server.printUrls = () => {
      const urls = server.resolvedUrls;
      if (urls) for (const kind of ['local', 'network'] as const) urls[kind] = urls[kind].map((url) => `${url}host/`);
      print();
    };
  },
  transformIndexHtml: {
    order: 'pre',
    handler(html, { path, server }) {
      if (![...START_PAGES, STAGE_PAGE].includes(path.slice(1))) return html;
      const host = server?.config.mode === 'development' ? '<script src="/host/stand-in.js"></script>' : '';
      const monkey = mode === 'monkey' ? '<script type="module" src="/tools/monkey/page.ts"></script>' : '';
      const folder = path.slice(1, path.lastIndexOf('/'));
      const poster = POSTERS[folder];
      const splash = frame('splash').replace('<!-- poster -->', poster ? posterMarkup(folder, poster) : '');
      return html
        .replace('<head>', `<head>${frame('head')}${host}${monkey}`)
        .replace('<body>', `<body>${splash}`)
        .replace('</body>', `${frame('home')}</body>`);
    },
  },
});
