// The contact sheet. Its choices stand in the address, so that a view can be reloaded and passed on.
import { folderOf } from '../core/content';
import { pictureNames } from '../pipeline/declarations';
import { GAMES, type Game } from '../pipeline/games';
import { element, figureCard, pictureCard, soundCard } from './cards';
import { Library } from './Library';

const form = document.querySelector('form')!;
const fields = [...form.querySelectorAll<HTMLInputElement | HTMLSelectElement>('[name]')];
const libraries: Partial<Record<Game, Promise<Library>>> = {};

function matcher(search: string): (name: string) => boolean {
  try {
    const pattern = new RegExp(search, 'i');
    return (name) => pattern.test(name);
  } catch {
    return (name) => name.includes(search);
  }
}

async function show(): Promise<void> {
  const choices = Object.fromEntries(new FormData(form)) as Record<string, string>;
  history.replaceState(null, '', `?${new URLSearchParams(choices).toString()}`);
  const game = choices.game as Game;
  const library = await (libraries[game] ??= Library.open(GAMES[game]));
  const { manifest } = library;
  const kinds = {
    figures: [Object.keys(manifest.figures), (name: string) => figureCard(library, name, choices.animation)],
    pictures: [pictureNames(manifest), (name: string) => pictureCard(library, name)],
    sounds: [Object.keys(manifest.sounds), (name: string) => soundCard(library, name)],
  } as const;

  const folders = new Map<string, HTMLElement[]>();
  for (const [kind, [names, cardOf]] of Object.entries(kinds)) {
    if (choices.kind && choices.kind !== kind) continue;
    for (const name of names.filter(matcher(choices.search)).sort(new Intl.Collator('en', { numeric: true }).compare)) {
      const heading = kind === 'sounds' ? `sounds ${folderOf(name)}` : folderOf(name);
      folders.set(heading, [...(folders.get(heading) ?? []), cardOf(name)]);
    }
  }
  const sections = [...folders].map(([heading, cards]) => {
    const pages = manifest.atlases[heading]?.pages.map(
      ({ width, height }) => `${Math.round(width)}×${Math.round(height)}`,
    );
    return element(
      'section',
      element('h2', heading, ' ', element('small', pages?.join(', ') ?? '')),
      element('div', ...cards),
    );
  });
  document.querySelector('main')!.replaceChildren(...sections);
  document.body.classList.toggle('silhouettes', 'silhouettes' in choices);
  form.querySelector('output')!.value = `${[...folders.values()].flat().length} shown`;
}

for (const [name, value] of new URLSearchParams(location.search)) {
  const field = fields.find((one) => one.name === name);
  if (field instanceof HTMLInputElement && field.type === 'checkbox') field.checked = true;
  else if (field) field.value = value;
}
form.onsubmit = (event) => event.preventDefault();
form.oninput = () => void show();
await show();
