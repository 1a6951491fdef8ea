const env: Record<string, string | undefined> = import.meta.env;

/** URLs with this prefix never leave the page: the stand-in server answers them. */
export const STAND_IN_URL = 'stand-in:/';

/** The deployment's servers, from the build's environment variables. Every URL ends with a slash. */
export const deployment = {
  apiUrl: env.VITE_WAR_API_URL || STAND_IN_URL,
  debugApiUrl: env.VITE_WAR_DEBUG_API_URL || STAND_IN_URL,
  contentUrl: env.VITE_WAR_CONTENT_URL || './',
  reportUrl: env.VITE_WAR_REPORT_URL || '',
  debugReportUrl: env.VITE_WAR_DEBUG_REPORT_URL || '',
};
