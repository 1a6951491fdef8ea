import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { serveBuild } from '#tools/seeing/servers';
import { launchOptions } from '#tools/seeing/withBrowser';
import { checkForWebKit } from '#tools/webkit/checkForWebKit';
import { forgetShown } from './shownScreens';

declare module 'vitest' {
  interface ProvidedContext {
    packageUrl: string;
    packageFolder: string;
    /** Null if the tests run in the host's own engine. */
    browserEndpoint: string | null;
  }
}

/** Builds the package once, and starts one browser for all test files unless each page gets a WebKit view of its own. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const inWebKit = project.vitest.vite.config.mode === 'webkit';
  if (inWebKit) checkForWebKit();
  forgetShown();
  const served = await serveBuild();
  const browser = inWebKit ? null : await chromium.launchServer(await launchOptions());
  project.provide('packageUrl', served.url);
  project.provide('packageFolder', served.folder);
  project.provide('browserEndpoint', browser?.wsEndpoint() ?? null);
  return async () => {
    await browser?.close();
    await served.close();
  };
}
