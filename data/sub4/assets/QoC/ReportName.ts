/** Names of the game's own analytics events. */
export const ReportName = {
  weapon_sort: 'weapon_sort',
  guide_complete: 'guide_complete',
  card2_equip: 'card2_equip',
  card2_update: 'card2_update',
  choasTl_info: 'choasTl_info',
} as const;
