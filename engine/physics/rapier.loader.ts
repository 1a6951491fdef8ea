// Replaces the physics library's own loader, which always compiles the library where it runs.
import * as bindings from '@dimforge/rapier2d/rapier_wasm2d_bg.js';
import file from '@dimforge/rapier2d/rapier_wasm2d_bg.wasm?url';
import { retried } from '../assets/retried';
import { compiled } from './compiled';
import { instantiate } from './pocket';

async function compile(patienceMs: number): Promise<WebAssembly.Module> {
  // Only the beginning of the answer has to come in time: a slow network needs minutes for the whole file.
  const limit = new AbortController();
  const patience = setTimeout(() => limit.abort(), patienceMs);
  const response = await fetch(file, { signal: limit.signal }).finally(() => clearTimeout(patience));
  // Not every host names the file's type, without which it can't be compiled while it arrives.
  if (response.headers.get('Content-Type')?.startsWith('application/wasm')) {
    return WebAssembly.compileStreaming(response);
  }
  return WebAssembly.compile(await response.arrayBuffer());
}

// WebKit never runs a failed module again, so one lost request would be the end of the game.
export const library = (await compiled.library) ?? (await retried(compile));
bindings.__wbg_set_wasm(await instantiate(library, { ...bindings }));

export * from '@dimforge/rapier2d/rapier_wasm2d_bg.js';
