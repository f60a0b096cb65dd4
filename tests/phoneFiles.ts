/*
 * Keeps the bytes of each file in a map by decoded path, and the folders in a set. Both belong to
 * one call of `fileSystem`, so two calls share nothing. The directory and file objects hold only a
 * URI and look it up at each use, so two objects with the same URI see the same file.
 */
import { fileURLToPath } from 'node:url';

/** Android's file system module, in memory. Like the real one it reads a URI's escapes, and needs a file's folder. */
export function fileSystem() {
  const contents = new Map<string, Buffer>();
  const folders = new Set<string>();
  const pathOf = (uri: string) => fileURLToPath(uri).replace(/\/$/, '');
  const folderOf = (path: string) => path.slice(0, path.lastIndexOf('/'));

  class Entry {
    constructor(readonly uri: string) {}
    validatePath() {}
  }

  class FileSystemDirectory extends Entry {
    get exists() {
      return folders.has(pathOf(this.uri));
    }
    create() {
      folders.add(pathOf(this.uri));
    }
    listAsRecords() {
      const inside = [...contents.keys()].filter(path => folderOf(path) === pathOf(this.uri));
      return inside.map(path => ({ isDirectory: false, uri: `file://${encodeURI(path)}` }));
    }
  }

  class FileSystemFile extends Entry {
    get exists() {
      return contents.has(pathOf(this.uri));
    }
    get size() {
      return contents.get(pathOf(this.uri))?.length ?? null;
    }
    async bytes() {
      return contents.get(pathOf(this.uri))!;
    }
    async text() {
      return (await this.bytes()).toString();
    }
    write(content: string | Uint8Array) {
      if (!folders.has(folderOf(pathOf(this.uri)))) throw new Error('No such file or directory');
      contents.set(pathOf(this.uri), Buffer.from(content));
    }
    async move(to: FileSystemFile) {
      // If the target's folder is missing, this throws before the delete, and the source stays.
      to.write(await this.bytes());
      this.delete();
    }
    delete() {
      contents.delete(pathOf(this.uri));
    }
  }

  return { documentDirectory: 'file:///files/', cacheDirectory: 'file:///cache/', FileSystemDirectory, FileSystemFile };
}
