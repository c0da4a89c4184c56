/** A value as the text of a page: it can open no tag and end no attribute. */
export const escaped = (value: unknown): string =>
  String(value ?? '').replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);
