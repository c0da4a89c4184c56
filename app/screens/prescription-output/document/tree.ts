/** Just enough of an HTML tree to move elements about. What isn't moved is written back as it stood. */

export interface Element {
  name: string;
  /** Its tags as they were written; no closing one for `<br>` and the like. */
  opening: string;
  closing: string;
  children: Node[];
  parent?: Element;
}

/** A text is kept as written, and so are comments and the content of scripts and styles. */
export type Node = Element | string;

const EMPTY = new Set(['br', 'col', 'hr', 'img', 'input', 'link', 'meta', 'wbr']);
const RAW = new Set(['script', 'style']);

/** Lenient: a closing tag without its opening one stays text, and closes nothing. */
export function parse(source: string): Element {
  const root: Element = { name: '', opening: '', closing: '', children: [] };
  const tags = /<!--[\s\S]*?-->|<(\/?)([a-z][\w-]*)(?:"[^"]*"|'[^']*'|[^"'>])*>/gi;
  let open = root;
  let read = 0;
  for (let found = tags.exec(source); found; found = tags.exec(source)) {
    const [tag, slash, written] = found;
    if (found.index > read) open.children.push(source.slice(read, found.index));
    read = tags.lastIndex;
    const name = written?.toLowerCase();
    if (!name) {
      open.children.push(tag);
    } else if (slash) {
      open = close(open, name, tag);
    } else {
      const element: Element = { name, opening: tag, closing: '', children: [], parent: open };
      open.children.push(element);
      if (!EMPTY.has(name) && !tag.endsWith('/>')) open = element;
      if (RAW.has(name)) tags.lastIndex = endOfRawText(source, name, read);
    }
  }
  if (read < source.length) open.children.push(source.slice(read));
  return root;
}

function close(open: Element, name: string, tag: string): Element {
  for (let element = open; element.parent; element = element.parent) {
    if (element.name !== name) continue;
    element.closing = tag;
    return element.parent;
  }
  open.children.push(tag);
  return open;
}

function endOfRawText(source: string, name: string, from: number): number {
  const end = new RegExp(`</${name}`, 'gi');
  end.lastIndex = from;
  return end.exec(source)?.index ?? source.length;
}

export const serialise = (node: Node): string =>
  typeof node === 'string'
    ? node
    : node.opening + node.children.map(serialise).join('') + node.closing;

/** The elements under each value of an attribute, in the document's order. */
export function elementsBy(root: Element, attribute: string): Map<string, Element[]> {
  const pattern = new RegExp(`\\s${attribute}="([^"]*)"`);
  const found = new Map<string, Element[]>();
  const visit = (node: Node) => {
    if (typeof node === 'string') return;
    const value = pattern.exec(node.opening)?.[1];
    if (value) found.set(value, [...(found.get(value) ?? []), node]);
    node.children.forEach(visit);
  };
  visit(root);
  return found;
}

export function moveToEnd(element: Element, parent: Element): void {
  const siblings = element.parent?.children;
  siblings?.splice(siblings.indexOf(element), 1);
  parent.children.push(element);
  element.parent = parent;
}
