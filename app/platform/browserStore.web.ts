/** Texts in the browser's local storage, apart from those of the other stores. */
export function browserStore(name: string) {
  const prefix = `${name}/`;

  function keys(): string[] {
    const all = Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index));
    return all.filter((key): key is string => key?.startsWith(prefix) ?? false);
  }

  return {
    getItem: (key: string) => localStorage.getItem(prefix + key),
    setItem: (key: string, value: string) => localStorage.setItem(prefix + key, value),
    removeItem: (key: string) => localStorage.removeItem(prefix + key),
    clear: () => {
      for (const key of keys()) localStorage.removeItem(key);
    },
  };
}
