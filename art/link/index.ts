// The link puzzle, "the little royal theatre". Three rules make its style:
// one ink rim round all that acts or can be touched, and none round scenery;
// light from the top left in three flat steps; no directional shade on parts that turn far.
import { allOf } from '../core/content';
import { board } from './folders/board';
import { cast } from './folders/cast';
import { front } from './folders/front';
import { lands } from './folders/lands';
import { panels } from './folders/panels';
import { rewards } from './folders/rewards';
import { scene } from './folders/scene';
import { share } from './folders/share';
import { skins } from './folders/skins';
import { stage } from './folders/stage';
import { themes } from './folders/themes';
import { title } from './folders/title';
import { ui } from './folders/ui';
import { vignettes } from './folders/vignettes';

export default allOf(
  front,
  scene,
  title,
  stage,
  board,
  skins,
  lands,
  ui,
  share,
  rewards,
  panels,
  themes,
  vignettes,
  ...cast,
);
