/** Chromium and WebKit differ in which thread compiles code and decodes pictures, and in what an upload copies. */
export const isChromium = (): boolean => navigator.userAgent.includes('Chrome/');
