// Every sound of the link puzzle, by the name that the game asks for.
import { PUZZLE } from './effects/puzzle';
import { ERRAND } from './music/scores/errand';
import { effect, type Sounds } from './render';

export default {
  music: { '音效/bgm1': ERRAND },
  effects: [
    effect('click', PUZZLE.click, 'button'),
    effect('ruchang', PUZZLE.deal, 'money'),
    effect('select', PUZZLE.select, 'button'),
    effect('xiaochu', PUZZLE.pair, 'money'),
    effect('wrong', PUZZLE.wrong, 'button'),
    effect('stone', PUZZLE.stone, 'swarm', 6),
    effect('win', PUZZLE.win, 'signal'),
    effect('lose', PUZZLE.lose, 'signal'),
    effect('音效/helpWomen', PUZZLE.helpWoman, 'cry', 4),
    effect('音效/helpMan', PUZZLE.helpMan, 'cry', 4),
  ],
} satisfies Sounds;
