import { readFileSync } from 'node:fs';
import { posix } from 'node:path';
import type { HtmlTagDescriptor, Plugin, Rollup } from 'vite';
import type { Manifest } from '../../engine/assets/formats.ts';

/**
 * By page: the scripts that it asks for right after its start, whatever the player does. `home` and `tables` hold the
 * code; the others only export it.
 */
const NEXT: Record<string, readonly string[] | undefined> = {
  'data/sub4/index.html': ['home', 'QoC_CONFIG', 'QoC', 'kv_res', 'kv_main', 'gameTables', 'tables'],
};

/** By page: the folders of pictures and figures that its first screens show, and single pictures of other folders. */
const SHOWN_FIRST: Record<string, readonly string[] | undefined> = {
  'data/sub3/index.html': ['front', 'menu', 'ui', 'bg/1'],
};

/**
 * Requests those files while the page's scripts are still on their way; `WebSource` takes the answers. WebKit would load a
 * file twice if this were a hint. Of each picture's two sizes it takes the one that `Screen` will want: a wrong guess only
 * costs the file.
 */
function requestsAhead(page: string, shown: readonly string[], bundle: Rollup.OutputBundle): HtmlTagDescriptor {
  const game = posix.dirname(page);
  const { atlases, figures, rigs } = JSON.parse(readFileSync(`.content/${game}/manifest.json`, 'utf8')) as Manifest;
  const manifest = posix.relative(
    `${game}/content`,
    Object.keys(bundle).find((file) => file.startsWith(`${game}/assets/manifest-`))!,
  );
  const folders = shown.filter((it) => it in atlases);
  const pagesOf = (name: string) => {
    if (name in atlases) return atlases[name].pages;
    const { pages, pictures } = atlases[posix.dirname(name)];
    return [pages[pictures[posix.basename(name)][0]]];
  };
  const motions = Object.keys(figures).filter((name) => folders.includes(figures[name]));
  const texts = [manifest, ...folders.map((it) => atlases[it].figures), ...motions.map((it) => rigs[it])];
  const pictures = shown.flatMap((name) => pagesOf(name).map(({ files }) => files));
  const files = [...texts.flatMap((file) => (file ? [[file, file]] : [])), ...pictures];
  return {
    tag: 'script',
    children: `(function () {
  if (!window.AbortSignal || !AbortSignal.timeout) return;
  var scale = Math.min(screen.width / 750, screen.height / 1334) * Math.min(devicePixelRatio, 3);
  var size = scale > 1.3 && (navigator.deviceMemory || 4) >= 4 ? 1 : 0;
  var requested = (window.requestedAhead = {});
  ${JSON.stringify(files)}.forEach(function (sizes) {
    var url = new URL('content/' + sizes[size], location.href).href;
    requested[url] = fetch(url, { signal: AbortSignal.timeout(20000) });
    requested[url].catch(function () {});
  });
})();`,
    injectTo: 'head',
  };
}

/**
 * Lets a built page fetch those scripts beside its first ones: on a phone's network each further turn takes 0.2 s. Unlike
 * "modulepreload", these hints only fill the cache, so a script that fails here is simply fetched again. (In WebKit
 * only thanks to `engine/browser/stuckModules.ts`.)
 */
export const preloads = (): Plugin => ({
  name: 'preloads',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(_html, { path, bundle = {} }) {
      const page = path.slice(1);
      const scripts = (NEXT[page] ?? []).flatMap((name) => {
        const found = Object.values(bundle).filter((it) => it.type === 'chunk' && it.name === name);
        if (found.length === 0) throw new Error(`${page} would fetch "${name}" ahead, but no script has that name`);
        return found;
      });
      const shown = SHOWN_FIRST[page];
      const requests = shown ? [requestsAhead(page, shown, bundle)] : [];
      const codeHints = scripts.map(({ fileName }): HtmlTagDescriptor => ({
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
      return [...requests, ...codeHints];
    },
  },
});
