import type { Picture } from '../../core/content';

/** What the home's first screen is made of. It starts faster without the folder's other pictures, which are more. */
const SHOWN_AT_HOME = new Set(
  [
    'arrow_left arrow_right bar_thin bar_tiny box_closed box_ready box_taken bubble bubble_tail button_big_gold',
    'button_small_violet button_violet cream done dot fill_thin_gold fill_tiny_green finger glow panel panel_popup pill',
    'ring shadow square_blue square_gold square_green square_orange square_pink square_red square_violet tab_bar tab_chosen',
    'tab_line tag_blue tag_gold toast',
    'icon_cal icon_cards icon_coin icon_cross icon_fort icon_gate icon_gear icon_gem icon_gift icon_grid icon_hand',
    'icon_heart icon_lock icon_pad icon_phone icon_shop icon_skull icon_sword icon_up icon_video',
  ].flatMap((names) => names.split(' ').map((name) => `ui/${name}`)),
);

export const withHomePage = (pictures: Picture[]): Picture[] =>
  pictures.map((it) => (SHOWN_AT_HOME.has(it.name) ? { ...it, page: 'home' } : it));
