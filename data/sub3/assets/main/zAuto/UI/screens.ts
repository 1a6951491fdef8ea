// The named nodes of each screen's prefab.
import { binding } from './binding';

export const auto_UIMenu = binding(
  'content/top/btn_set',
  'content/Img_ks_lvdi/lab_level',
  'content/Img_ks_lvdi/btn_theme',
  'content/btn_start',
);

export const auto_UIGame = binding(
  'content/spr_bg',
  'content/infomation/top/nod_score',
  'content/infomation/top/nod_score/fenshudi/lab_level',
  'content/infomation/top/btn_pause',
  'content/infomation/top/nod_move',
  'content/infomation/bottom/btn_refresh',
  'content/infomation/bottom/btn_hint',
  'content/infomation/bottom/btn_hint/Background/landian/lab_refreshNum',
  'content/infomation/bottom/btn_addAiXin',
  'content/infomation/bottom/btn_Before',
  'btn_skip',
  'friendPanret/btn_shareFriend',
  'nod_addTool',
);

export const auto_UIWin = binding(
  'content/nod_time',
  'content/nod_time/nod_biaoQingBao',
  'content/nod_time/nod_passImg',
  'content/nod_time/nod_passImg/lab_useTime',
  'content/nod_button',
  'content/nod_button/btn_share',
  'content/nod_button/btn_Next',
);

export const auto_UILose = binding('content/Img_js_blackdi/lab_today', 'content/btn_ok', 'content/btn_replay');

export const auto_UIRelive = binding('content/Img_dj_di/Img_dj_titledi/lab_title');

export const auto_UILife = binding('content/btn_close', 'content/bg/Img_sz_titledi/lab_title');

export const auto_UISet = binding(
  'content/bg/Img_sz_titledi/lab_title',
  'content/Img_sz_yinxiao/btn_music',
  'content/Img_sz_yinyue/btn_sound',
  'content/Img_sz_Vibart/btn_vibart',
  'content/btn_close',
  'content/btn_Home',
  'content/btn_Share',
  'content/btn_share',
  'content/btn_friends',
  'content/nod_tip',
  'content/lab_version',
);

export const auto_UIMesg = binding();

export const auto_UITest = binding();
