import { page } from './page';

/** Maps an English text to its translations, keyed by column name. */
export type LanguageTable = Record<string, Record<string, string | null | undefined> | undefined>;

const COLUMNS: Record<string, string | undefined> = {
  en: 'English',
  pt: 'Portuguese',
  in: 'Indonesia',
  zh: 'Chinese',
  'zh-tw': 'Traditional',
  es: 'Spanish',
  fr: 'French',
  de: 'German',
  hi: 'Hindi',
  ms: 'Malaysian',
  th: 'Thailand',
  ru: 'Russian',
  vi: 'Vietnam',
  ja: 'Japanese',
  ko: 'Korean',
  tr: 'Turkish',
  ar: 'Arabic',
  fil: 'Filipino',
  af: 'Afrikaans',
};

export const systemLanguage = (): string => page.language.toLowerCase().split('-')[0];

declare module './App' {
  interface App {
    LanguageManage: LanguageManage;
  }
}

/** Translates texts. A text that the table lacks is returned as its key, which is the English text. */
export class LanguageManage {
  /** Not saved: every start begins with the system's language. */
  curLanguage = '';
  private language: LanguageTable = {};

  init(table: LanguageTable): void {
    const code = page.language.toLowerCase();
    console.log(systemLanguage(), code);
    this.curLanguage = code === 'zh-tw' || code === 'zh-hk' ? 'zh-tw' : systemLanguage();
    console.log('curLanguage:' + this.curLanguage);
    this.language = table;
  }

  getValue(key: string): string {
    const text = this.language[key]?.[COLUMNS[this.curLanguage] ?? 'English'];
    return this.isEmpty(text) ? key : text;
  }

  hasRow(key: string): boolean {
    return Object.hasOwn(this.language, key);
  }

  isEmpty(value: unknown): value is '' | null | undefined {
    return value === undefined || value === null || value === '';
  }
}
