import { expect, it, vi } from 'vitest';
import { jsonLanguage } from '../../Json/jsonLanguage';
import { LanguageManage } from './LanguageManage';
import { page } from './page';

it.each([
  ['pt-BR', 'Play', 'Jogar'],
  ['id', 'Play', 'Play'],
  ['ja', 'Play', 'Play'],
  ['zh-CN', 'Level', '关卡'],
  ['zh-HK', 'Level', '關卡'],
  ['de', '关', '关'],
])('in %s, %s reads %s', (language, key, text) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  page.language = language;
  const texts = new LanguageManage();
  texts.init(jsonLanguage.Language);
  expect(texts.getValue(key)).toBe(text);
});

it('has 52 texts in all eleven languages', () => {
  const rows = Object.values(jsonLanguage.Language);
  expect(rows).toHaveLength(52);
  for (const row of rows) expect(Object.values(row!).filter(Boolean)).toHaveLength(11);
});
