/** On a phone or a tablet the application has the whole window; see `column.web.ts`. */
export {};
