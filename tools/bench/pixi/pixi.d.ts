/** What the engine's bench uses of PixiJS, which is installed at its first run only. */
declare namespace PIXI {
  interface Point {
    set(x: number, y: number): void;
  }
  class Rectangle {
    constructor(x: number, y: number, width: number, height: number);
  }
  class TextureSource {
    constructor(size: { width: number; height: number });
    readonly width: number;
    readonly height: number;
  }
  class Texture {
    constructor(cut: { source: TextureSource; frame: Rectangle });
    readonly width: number;
    readonly height: number;
  }
  class Container {
    constructor(values?: { scale: number });
    readonly position: Point;
    readonly scale: Point;
    rotation: number;
    addChild<T extends Container>(child: T): T;
    destroy(options: { children: boolean }): void;
  }
  class Sprite extends Container {
    constructor(texture: Texture);
    readonly texture: Texture;
  }
  class WebGLRenderer {
    readonly gl: WebGL2RenderingContext;
    init(options: {
      width: number;
      height: number;
      skipExtensionImports: boolean;
      antialias: boolean;
      depth: boolean;
      gcActive: boolean;
    }): Promise<void>;
    render(stage: Container): void;
  }
}
