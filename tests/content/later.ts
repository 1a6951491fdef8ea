// Content that is made for screens which are not built yet. Who builds one takes its line out.
// A pattern matches a picture, a figure, a sound, "figure animation", "figure skin name" or "figure bone name".
import type { Game } from '../../art/pipeline/games';

export const LATER: Record<Game, Record<string, RegExp[]>> = {
  war: {
    'the skill whose number is free': [/^icon\/skiilIcon_7$/, /^skill\/voice_skill_7$/],

    'the colours of the interface kit that no screen has chosen yet': [/^ui\/(tag|fill_thin|fill_tiny)_/],
  },
  link: {
    'the tiles that no level deals': [/^tile2\//, /^tile1\/2[234]$/],
    'the colour of the interface kit that no screen has chosen': [/^ui\/button_grey$/],
    'what a figure carries in its hands': [/^cast\/\w+ bone hold$/],
  },
};
