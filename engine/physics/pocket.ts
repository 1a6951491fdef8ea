// The physics library hands over a vector by calling a JavaScript function for each coordinate, and V8 allocates memory
// for each fraction that enters JavaScript this way: 5 kB in a frame with 200 stones. `put` replaces that function. It is
// WebAssembly itself, and keeps the coordinates in a memory that JavaScript reads.

/** The name of the library's import that writes one number into a JavaScript array. */
const SETTER = /^__wbg_set_index_/;
/** What the library gets in place of an array's number if the vector is to stay in the pocket. */
export const POCKET = 0;

/**
 * (import "" "set" (func $set (param i32 i32 f32)))
 * (memory (export "memory") 1)
 * (func (export "put") (param $array i32) (param $index i32) (param $value f32)
 *   (if (local.get $array)
 *     (then (call $set (local.get $array) (local.get $index) (local.get $value)))
 *     (else (f32.store (i32.shl (local.get $index) (i32.const 2)) (local.get $value)))))
 */
const CODE =
  '0061736d0100000001070160037f7f7d0002080100037365740000030201000503010001071002066d656d6f7279020003707574000' +
  '10a1c011a0020000440200020012002100005200141027420023802000b0b';

const READERS = ['rawrigidbodyset_rbTranslation', 'rawrigidbodyset_rbLinvel'] as const;
type Library = Record<(typeof READERS)[number], (bodies: number, handle: number, array: number) => void>;

export const pocket = {
  /**
   * The library's WebAssembly functions. Null if they can't be called past the library's own code: outside a browser,
   * where the library loads itself, and in a version that names its imports or functions differently.
   */
  library: null as Library | null,
  numbers: new Float32Array(),
};

/** Starts the compiled library with those imports. */
export async function instantiate(library: WebAssembly.Module, imports: WebAssembly.ModuleImports) {
  const start = async (replaced: WebAssembly.ModuleImports) => {
    const all = { ...imports, ...replaced };
    return (await WebAssembly.instantiate(library, { './rapier_wasm2d_bg.js': all })).exports;
  };
  const setter = WebAssembly.Module.imports(library).find(({ name }) => SETTER.test(name))?.name;
  const functions = new Set(WebAssembly.Module.exports(library).map(({ name }) => name));
  if (!setter || !READERS.every((it) => functions.has(it))) return start({});

  const code = Uint8Array.from(CODE.match(/../g)!, (byte) => parseInt(byte, 16));
  const { instance } = await WebAssembly.instantiate(code, { '': { set: imports[setter] } });
  const { put, memory } = instance.exports as { put: () => void; memory: WebAssembly.Memory };
  const exports = await start({ [setter]: put });
  pocket.library = exports as unknown as Library;
  pocket.numbers = new Float32Array(memory.buffer);
  return exports;
}
