/** For rows without which the game cannot go on: says which one is missing instead of failing somewhere later. */
export function needed<Row>(row: Row | undefined, table: string, ...key: number[]): Row {
  if (row === undefined) throw new Error(`配置表${table}缺少: ${key.join('_')}`);
  return row;
}
