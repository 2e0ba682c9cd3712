/** "Add Method", but 「添加做法」. */
export const addRowLabel = (add: string, title: string): string =>
  /^[a-z]/i.test(add) ? `${add} ${title}` : add + title
