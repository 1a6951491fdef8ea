/**
 * The loading screen's still pictures, each with its y from the screen's middle. The build reads this table too,
 * because the HTML page shows the pictures until the scene takes over.
 */
export const POSTER = {
  top: { frame: 'loading/top', y: 448 },
  bottom: { frame: 'loading/bottom', y: -448 },
  logo: { frame: 'loading/logo', y: 341 },
} as const;
