import { relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { notices } from './tools/build/notices.ts';
import { pageFrame, STAGE_PAGE, START_PAGES } from './tools/build/pageFrame.ts';
import { preloads } from './tools/build/preloads.ts';

/** A game's files stay in its folder; what games share lies beside the first page. */
const homeOf = (files: readonly string[]) => files.map((file) => /data\/sub\d\//.exec(file)?.[0]).find(Boolean) ?? '';

/** The engine's own folder: the package itself may lie in one that has the same name. */
const isEngine = (file: string) => /^engine[\\/]/.test(relative(import.meta.dirname, file));

/** Code that a page runs at its start, as opposed to code that a screen loads later. */
const atStart = { tags: ['$initial' as const], includeDependenciesRecursively: false };

/**
 * A game starts with few files, because on a phone each costs more than its bytes do. Left alone, the bundler would cut a
 * file off for every piece that some later screen shares. The first group that fits takes a module; a group without
 * `atStart` takes what its modules import as well, and all other code still comes with the screen that needs it.
 */
const FILES_OF_A_START = [
  { name: 'engine', test: (file: string) => isEngine(file) || /box[\\/]bridge|preload-helper/.test(file), ...atStart },
  // Not the games' `main.ts`, which start them: a page for tests imports parts of a game, and would start it too.
  { name: 'start', test: /data[\\/]sub3[\\/]assets/, ...atStart },
  { name: 'start', test: /data[\\/]sub4[\\/](assets|v2)|@noble/, ...atStart },
  { name: 'home', test: /data[\\/]sub4[\\/]assets[\\/](QoC_CONFIG|QoC|kv_res|kv_main)[\\/]index\.ts/ },
  { name: 'tables', test: /gameTables\.ts/ },
  { name: 'upgradeTab', test: /upgradeTab\.ts/ },
];

/** A build is for players, all else for developers, whatever NODE_ENV says in the shell. */
const audience: Plugin = {
  name: 'audience',
  config: (_, { command }) => void (process.env.NODE_ENV = command === 'build' ? 'production' : 'development'),
};

const PAGES_BY_MODE: Record<string, string[]> = { test: [...START_PAGES, STAGE_PAGE], stage: [STAGE_PAGE] };
const BROWSER_TESTS = 'tests/**/*.browser.test.ts';
const AFTER_BROWSER_TESTS = 'tests/everyScreen.test.ts';

export default defineConfig(({ mode }) => ({
  base: './',
  // Else the PostCSS settings of a folder above would apply.
  css: { postcss: {} },
  appType: 'mpa',
  publicDir: '.content/public',
  plugins: [audience, pageFrame(mode), preloads(), notices()],
  resolve: {
    alias: [
      {
        find: './rapier_wasm2d',
        replacement: fileURLToPath(new URL('engine/physics/rapier.loader.ts', import.meta.url)),
      },
    ],
  },
  optimizeDeps: { exclude: ['@dimforge/rapier2d'] },
  // The physics library awaits at its top level, which only a module may do.
  worker: { format: 'es' },
  build: {
    modulePreload: { polyfill: false },
    rolldownOptions: {
      input: PAGES_BY_MODE[mode] ?? START_PAGES,
      output: {
        // Components are found by the names of their classes.
        keepNames: true,
        // Compressing turns a function with one caller into a closure made at every call: in a frame, 16 kB of garbage.
        minify: { compress: false, mangle: true },
        codeSplitting: { groups: FILES_OF_A_START },
        entryFileNames: (chunk) => `${homeOf([chunk.facadeModuleId ?? ''])}assets/[name]-[hash].js`,
        chunkFileNames: (chunk) => `${homeOf([...chunk.moduleIds, chunk.facadeModuleId ?? ''])}assets/[name]-[hash].js`,
        assetFileNames: (asset) => `${homeOf(asset.originalFileNames)}assets/[name]-[hash][extname]`,
      },
    },
  },
  test: {
    // The games log a lot, and only a failing test's log is worth reading.
    silent: 'passed-only',
    // Generous limits: they are there to end a hang, not to measure a busy machine.
    projects: [
      {
        test: {
          name: 'node',
          include: ['**/*.test.{ts,tsx}'],
          exclude: ['**/node_modules/**', BROWSER_TESTS, AFTER_BROWSER_TESTS],
          testTimeout: 180_000,
          hookTimeout: 180_000,
        },
      },
      {
        test: {
          name: 'browser',
          include: [BROWSER_TESTS],
          globalSetup: 'tests/support/globalSetup.ts',
          testTimeout: 480_000,
          hookTimeout: 480_000,
        },
      },
      {
        test: {
          name: 'afterwards',
          include: [AFTER_BROWSER_TESTS],
          testTimeout: 180_000,
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
}));
