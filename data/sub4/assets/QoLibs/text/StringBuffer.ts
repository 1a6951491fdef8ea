// Not used by any screen yet: for `TimeDown`.

type Piece = string | number | null;

export class StringBuffer {
  private readonly _pieces: Piece[] = [];

  append(piece: Piece): void {
    this._pieces.push(piece);
  }

  toString(): string {
    return this._pieces.join('');
  }
}
