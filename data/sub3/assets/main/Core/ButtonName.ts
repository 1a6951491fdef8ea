/** The names by which `onClick` tells the buttons of a screen apart. Some screens share a name. */
// oxfmt-ignore
export type ButtonName =
  | 'btnAdRelive' | 'btnCancle' | 'btnChangeFriend' | 'btnChangeWord' | 'btnClose' | 'btnSure' | 'btn_Ad'
  | 'btn_AdGet' | 'btn_Before' | 'btn_Get' | 'btn_Go' | 'btn_Home' | 'btn_Next' | 'btn_Share' | 'btn_ShareGet'
  | 'btn_Sidebar' | 'btn_ad' | 'btn_addAiXin' | 'btn_addHeart' | 'btn_back' | 'btn_bg' | 'btn_buy' | 'btn_close'
  | 'btn_dailiy' | 'btn_friends' | 'btn_get' | 'btn_heart' | 'btn_hint' | 'btn_language' | 'btn_music' | 'btn_no'
  | 'btn_ok' | 'btn_pause' | 'btn_play' | 'btn_quit' | 'btn_rank' | 'btn_refresh' | 'btn_replay' | 'btn_resume'
  | 'btn_set' | 'btn_share' | 'btn_shareFriend' | 'btn_sign' | 'btn_skip' | 'btn_sound' | 'btn_start' | 'btn_theme'
  | 'btn_tile' | 'btn_vibart' | 'btn_yes' | 'close' | 'dateBtn' | 'lastMonthBtn' | 'life' | 'nextMonthBtn' | 'test'
  | 'testButton';
