// One card for a picture, a figure or a sound. Cards load and move only while they are in view.
import type { Library } from './Library';
import { Puppet } from './Puppet';

/** Larger things are shown smaller. */
const MAX_SIZE = 300;

const inView = new Set<Element>();
const whenSeen = new WeakMap<Element, () => Promise<void>>();
const watcher = new IntersectionObserver((entries) => {
  for (const { target, isIntersecting } of entries) {
    if (!isIntersecting) {
      inView.delete(target);
      continue;
    }
    inView.add(target);
    void whenSeen.get(target)?.();
    whenSeen.delete(target);
  }
});

export function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, ...children: (Node | string)[]) {
  const made = document.createElement(tag);
  made.append(...children);
  return made;
}

function card(name: string, note: string, content: HTMLElement, load?: () => Promise<void>): HTMLElement {
  const caption = element('figcaption', name.split('/').at(-1)!, ' ', element('small', note));
  const made = element('figure', element('span', content), caption);
  made.title = name;
  if (load) {
    whenSeen.set(made, load);
    watcher.observe(made);
  }
  return made;
}

/** Clears the canvas and sizes it to show this part of a drawing. */
function frame(canvas: HTMLCanvasElement, { x, y, width, height }: DOMRect): CanvasRenderingContext2D {
  const zoom = Math.min(1, MAX_SIZE / Math.max(width, height));
  const density = zoom * devicePixelRatio;
  canvas.width = Math.ceil(width * density);
  canvas.height = Math.ceil(height * density);
  canvas.style.width = `${canvas.width / devicePixelRatio}px`;
  const context = canvas.getContext('2d')!;
  context.setTransform(density, 0, 0, density, -x * density, -y * density);
  return context;
}

export function pictureCard(library: Library, name: string): HTMLElement {
  const { fullWidth, fullHeight, pivotX, pivotY, borders } = library.picture(name);
  const canvas = element('canvas');
  const context = frame(canvas, new DOMRect(-pivotX, -pivotY, fullWidth, fullHeight));
  const note = `${Math.round(fullWidth)}×${Math.round(fullHeight)}${borders ? ' sliced' : ''}`;
  return card(name, note, canvas, async () => (await library.stamp(name))(context));
}

export function figureCard(library: Library, name: string, wanted: string): HTMLElement {
  const canvas = element('canvas');
  const made = card(name, 'figure', canvas, async () => {
    const puppet = await Puppet.load(library, name);
    const [animation, skin] = [puppet.data.animations, puppet.data.skins].map((choices) =>
      element('select', ...Object.keys(choices).map((choice) => new Option(choice, choice, false, choice === wanted))),
    );
    made.append(element('div', animation, skin.length > 1 ? skin : ''));
    let bounds = puppet.bounds(animation.value, skin.value);
    made.onchange = () => (bounds = puppet.bounds(animation.value, skin.value));
    const tick = (now: number) => {
      if (!made.isConnected) return;
      const t = (now / 1000 / puppet.clip(animation.value).duration) % 1;
      if (inView.has(made)) puppet.draw(frame(canvas, bounds), animation.value, skin.value, t);
      requestAnimationFrame(tick);
    };
    requestAnimationFrame(tick);
  });
  return made;
}

let audio: AudioContext | undefined;

/** Each press plays the next take; a loop starts shortly before its seam and plays until the next press. */
export function soundCard(library: Library, name: string): HTMLElement {
  const { takes, loop, plan } = library.manifest.sounds[name];
  const button = element('button', '▶ play');
  let presses = 0;
  let playing: AudioBufferSourceNode | undefined;
  button.onclick = async () => {
    const context = (audio ??= new AudioContext());
    const { file, start, length } = takes[presses++ % takes.length];
    const buffer = await library.file(file, async (response) => context.decodeAudioData(await response.arrayBuffer()));
    playing?.stop();
    if (loop) button.textContent = presses % 2 ? '■ stop' : '▶ play';
    if (loop && presses % 2 === 0) return;
    playing = new AudioBufferSourceNode(context, { buffer, loop: !!loop, loopStart: loop?.[0], loopEnd: loop?.[1] });
    playing.connect(context.destination);
    if (loop) playing.start(0, Math.max(start, loop[1] - 3));
    else playing.start(0, start, length);
  };
  return card(name, `${takes[0].length.toFixed(2)} s ×${takes.length} ${plan?.name ?? 'music'}`, button);
}
