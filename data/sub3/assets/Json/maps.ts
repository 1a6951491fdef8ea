import type { MapData } from '../main/zAuto/MyJson1';

/** A cell's position within the block of tiles (the map without its empty outer ring). */
interface Spot {
  x: number;
  y: number;
  width: number;
  height: number;
}
type Shape = (spot: Spot) => boolean;
/** Gives a tile's rank in the deal animation: lower ranks appear earlier. */
type Order = (spot: Spot) => number;

const mirrored =
  (order: Order): Order =>
  (spot) =>
    order({ ...spot, x: spot.width - 1 - spot.x });
const rowSnake: Order = ({ x, y, width }) => y * width + (y % 2 ? width - 1 - x : x);
/** For a block whose third row is empty: the fourth goes on where the second ended. */
const rowSnakeOverGap: Order = (spot) => rowSnake({ ...spot, y: Math.min(spot.y, 2) });
const columnSnake: Order = ({ x, y, width, height }) => rowSnake({ x: y, y: x, width: height, height: width });
const columns: Order = ({ x, y, height }) => x * height + y;
const spiral: Order = ({ x, y, width, height }) => {
  const ring = Math.min(x, y, width - 1 - x, height - 1 - y);
  const lap = 2 * (width + height);
  const outbound = y === ring || x === width - 1 - ring;
  return ring * lap + (outbound ? x + y : lap - x - y);
};

function map(mapId: number, width: number, height: number, shape: Shape, order?: Order): MapData {
  const spots = Array.from({ length: width * height }, (_, index) => ({
    x: index % width,
    y: Math.floor(index / width),
    width,
    height,
  })).filter(shape);
  const grid = (value: (index: number) => number) => {
    const rows = Array.from({ length: height + 2 }, () => Array.from({ length: width + 2 }, () => 0));
    spots.forEach(({ x, y }, index) => (rows[y + 1][x + 1] = value(index)));
    return rows;
  };
  if (order) spots.sort((a, b) => order(a) - order(b));
  return {
    mapId,
    wdith: width + 2,
    height: height + 2,
    data: grid(() => 1),
    ...(order && { mapOpen: grid((index) => index + 1) }),
  };
}

const full: Shape = () => true;
const atSide = ({ x, width }: Spot) => x === 0 || x === width - 1;
const atEnd = ({ y, height }: Spot) => y === 0 || y === height - 1;
const atWaist = ({ y, height }: Spot) => Math.abs(2 * y - height + 1) <= 1;
const SPARE_SHAPES: Shape[] = [
  full,
  (spot) => !(atSide(spot) && atEnd(spot)),
  (spot) => !(atSide(spot) && atWaist(spot)),
  (spot) => !(atWaist(spot) && (spot.x === 1 || spot.x === spot.width - 2)),
];
const SPARE_SIZES = [
  [5, 6],
  [6, 6],
  [5, 8],
  [6, 7],
  [6, 8],
  [5, 10],
  [6, 9],
  [6, 10],
] as const;

/** Small boards of 30 to 56 tiles that no level uses yet. */
function spareMaps(count: number): MapData[] {
  const figures = SPARE_SIZES.flatMap(([width, height]) => SPARE_SHAPES.map((shape) => map(0, width, height, shape)));
  const fitting = figures.filter(({ data }) => {
    const tiles = data.flat().filter(Boolean).length;
    return tiles >= 30 && tiles <= 56;
  });
  return Array.from({ length: count }, (_, index) => ({
    ...fitting[Math.floor((index * fitting.length) / count)],
    mapId: index + 1,
  }));
}

export const maps: MapData[] = [
  ...spareMaps(70),
  map(71, 4, 4, ({ y }) => y !== 2, rowSnakeOverGap),
  map(72, 8, 8, full),
  map(73, 8, 14, full, spiral),
  map(74, 8, 14, full, rowSnake),
  map(75, 8, 14, full, columnSnake),
  map(1001, 10, 10, full, rowSnake),
  map(1002, 10, 10, full, rowSnake),
  map(1003, 10, 10, full, spiral),
  map(1004, 10, 10, full, mirrored(columns)),
  map(1005, 9, 9, ({ x, y }) => x !== 4 || y !== 4, mirrored(spiral)),
  map(1006, 9, 9, ({ x, y }) => x !== 0 || y !== 8, mirrored(rowSnake)),
];
