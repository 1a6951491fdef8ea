/** Chromium compiles WebAssembly and takes pictures for the graphics card differently from WebKit. */
export const isChromium = (): boolean => navigator.userAgent.includes('Chrome/');
