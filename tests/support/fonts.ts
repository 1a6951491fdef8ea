import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { FONT_FAMILY } from '#engine/browser/SystemTypeface';

const FILES = [
  'zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2',
  'zcool-kuaile/files/zcool-kuaile-latin-400-normal.woff2',
  'noto-sans-devanagari/files/noto-sans-devanagari-devanagari-700-normal.woff2',
];

/**
 * Makes a page draw Chinese, Latin and Devanagari with fonts from our packages, whatever the machine has installed.
 * A test that compares a picture with text in it passes this as its page's `before`.
 */
export async function bringFonts(page: Page): Promise<void> {
  const fonts = FILES.map((file) => readFileSync(`node_modules/@fontsource/${file}`, 'base64'));
  // A web font takes the place of an installed one of the same name.
  const [firstChoice] = FONT_FAMILY.replaceAll('"', '').split(',');
  await page.addInitScript(
    ({ fonts, family }) => {
      for (const font of fonts) {
        const bytes = Uint8Array.from(atob(font), (letter) => letter.charCodeAt(0));
        // The weight range keeps the browser from faking bold, which each system does differently.
        document.fonts.add(new FontFace(family, bytes, { weight: '1 1000' }));
      }
    },
    { fonts, family: firstChoice },
  );
}
