// Shows one prefab in the middle of an empty scene: stage.html?file=path/File.tsx&name=Export&game=data/sub4
import { director, instantiate, type Prefab, PrefabAsset, tracked } from '#engine';
import { boot } from '#engine/browser/boot';
import { jsx } from '#engine/prefab/jsx';

const query = new URLSearchParams(location.search);
const file = `/${query.get('file')}`;
const game = query.get('game');
const manifests = import.meta.glob<string>('/.content/data/*/manifest.json', {
  query: '?url',
  import: 'default',
  eager: true,
});
const built = import.meta.glob('/{tests,tools}/**/*.stage.tsx');
const read = built[file] ?? (() => import(/* @vite-ignore */ file.replace(/^\/+/, `${location.origin}/`)));

await boot(manifests[`/.content/${game}/manifest.json`], `../../${game}/content/`);
const module = (await tracked(read())) as Record<string, Prefab | (() => Prefab)>;
const entry = module[query.get('name') ?? ''];
const asset = await PrefabAsset.load('stage', typeof entry === 'function' ? entry() : entry);
director.runScene(jsx('node', { name: 'Stage' })).addChild(instantiate(asset));
