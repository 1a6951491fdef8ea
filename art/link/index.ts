import type { Art } from '../core/content';
import { emoji } from '../core/emoji';
import { lettering } from '../core/lettering';
export default {
  pictures: [
    { name: 'a/b', svg: emoji('crown', 0, 0, 90, 3) },
    { name: 'a/c', svg: `<path d="${lettering('胜利A1!', 0, 0, 90)}" fill="red"/>` },
  ],
  figures: [],
} satisfies Art;
