/** URLs with this prefix never leave the page: the stand-in server answers them. */
export const STAND_IN_URL = 'stand-in:/';

/**
 * The deployment's servers, from the build's environment variables. Every URL ends with a slash. Each variable is named in
 * full: `import.meta.env` as a whole would bring all others into the public script.
 */
export const deployment = {
  apiUrl: import.meta.env.VITE_WAR_API_URL || STAND_IN_URL,
  debugApiUrl: import.meta.env.VITE_WAR_DEBUG_API_URL || STAND_IN_URL,
  contentUrl: import.meta.env.VITE_WAR_CONTENT_URL || './',
  reportUrl: import.meta.env.VITE_WAR_REPORT_URL || '',
  debugReportUrl: import.meta.env.VITE_WAR_DEBUG_REPORT_URL || '',
};
