/** Gold is the main action, green takes or pays, blue is neutral, violet for extras, red for danger, grey for off. */
export const ACCENTS = {
  gold: '#ffc22e',
  green: '#63cf3f',
  blue: '#43a5f5',
  violet: '#9a6cf0',
  red: '#ff5648',
  orange: '#ff8f2a',
  pink: '#ff7ab4',
  grey: '#aaa4bb',
};

export const SURFACES = { page: '#4f3079', edge: '#7d55b0', sunk: '#3a2358', panel: '#5d3a8a', cream: '#fff3d8' };

/** Common, rare, epic, legendary. */
export const QUALITIES = ['#b8bcbb', '#2792ff', '#b026ff', '#ffae21'];

/** The three weapon slots: a floor's cloth and its fire button have the same colour. */
export const SLOT_COLOURS = ['#ff7a4a', '#4fb0f0', '#ffc83a'];
