import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { serveBuild } from '#tools/seeing/servers';
import { launchOptions } from '#tools/seeing/withBrowser';
import { forgetShown } from './shownScreens';

declare module 'vitest' {
  interface ProvidedContext {
    packageUrl: string;
    packageFolder: string;
    browserEndpoint: string;
  }
}

/** Builds the package once and starts one browser for all test files. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  forgetShown();
  const served = await serveBuild();
  const browser = await chromium.launchServer(await launchOptions());
  project.provide('packageUrl', served.url);
  project.provide('packageFolder', served.folder);
  project.provide('browserEndpoint', browser.wsEndpoint());
  return async () => {
    await browser.close();
    await served.close();
  };
}
