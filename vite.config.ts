import { defineConfig } from 'vitest/config';
import { pageFrame, STAGE_PAGE, START_PAGES } from './tools/build/pageFrame.ts';

/** A game's files stay in its folder; what games share lies beside the first page. */
const homeOf = (files: readonly string[]) => files.map((file) => /data\/sub\d\//.exec(file)?.[0]).find(Boolean) ?? '';

const PAGES_BY_MODE: Record<string, string[]> = { test: [...START_PAGES, STAGE_PAGE], stage: [STAGE_PAGE] };
const BROWSER_TESTS = 'tests/**/*.browser.test.ts';
const AFTER_BROWSER_TESTS = 'tests/everyScreen.test.ts';

export default defineConfig(({ mode }) => ({
  base: './',
  appType: 'mpa',
  publicDir: '.content/public',
  plugins: [pageFrame()],
  optimizeDeps: { exclude: ['@dimforge/rapier2d'] },
  // The physics library awaits at its top level, which only a module may do.
  worker: { format: 'es' },
  build: {
    rolldownOptions: {
      input: PAGES_BY_MODE[mode] ?? START_PAGES,
      output: {
        // Components are found by the names of their classes.
        keepNames: true,
        // Compressing turns a function with one caller into a closure made at every call: in a frame, 16 kB of garbage.
        minify: { compress: false, mangle: true },
        // The puzzle's first code stays one file: each screen that loads on demand would cut off the pieces that it shares.
        codeSplitting: {
          includeDependenciesRecursively: false,
          groups: [{ name: 'start', test: /data[\\/]sub3[\\/]assets/, tags: ['$initial'] }],
        },
        entryFileNames: (chunk) => `${homeOf([chunk.facadeModuleId ?? ''])}assets/[name]-[hash].js`,
        chunkFileNames: (chunk) => `${homeOf(chunk.moduleIds)}assets/[name]-[hash].js`,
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
          testTimeout: 240_000,
          hookTimeout: 240_000,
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
