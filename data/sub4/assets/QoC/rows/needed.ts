/** Returns a row that the game cannot do without, or throws an error that names the missing row. */
export function needed<Row>(row: Row | undefined, table: string, ...key: number[]): Row {
  if (row === undefined) throw new Error(`配置表${table}缺少: ${key.join('_')}`);
  return row;
}
