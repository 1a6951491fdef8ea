/**
 * Starts a game that comes as a finished script from elsewhere; the script finds its settings in `window.gameSettings`.
 * A package without that script says so.
 */
export function startPrebuilt(address: string, settings: object): void {
  Object.assign(window, { gameSettings: settings });
  const script = Object.assign(document.createElement('script'), { src: address });
  script.addEventListener('load', () => dispatchEvent(new Event('game-shown')));
  script.addEventListener('error', () => {
    console.warn(`[box] The game's script ${address} is not in this package`);
    dispatchEvent(new Event('game-missing'));
  });
  document.head.append(script);
}
