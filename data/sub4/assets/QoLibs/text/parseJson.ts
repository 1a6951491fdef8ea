/** The value of a JSON text, or undefined when there is no text or it is damaged. */
export function parseJson(text: string | null | undefined): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}
