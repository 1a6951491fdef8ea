import chromium from '@sparticuz/chromium';

export const path = await chromium.executablePath();
