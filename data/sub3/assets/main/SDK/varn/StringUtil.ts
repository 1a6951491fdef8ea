export const StringUtil = {
  isEmpty: (text: string | null | undefined): text is '' | null | undefined => !text,
};
