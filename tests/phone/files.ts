/** Android's file system, in memory. As on a phone, URIs are decoded, and a file needs an existing folder. */
export function fileSystem() {
  const contents = new Map<string, Uint8Array>();
  const folders = new Set<string>();
  const pathOf = (uri: string) => decodeURIComponent(uri.replace(/^file:\/\/|\/$/g, ''));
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
      // Finds only files directly in this folder: "/files/a/b.txt" belongs to "/files/a" and isn't
      // listed for "/files".
      const inside = [...contents.keys()].filter(path => folderOf(path) === pathOf(this.uri));
      return inside.map(path => ({ isDirectory: false, uri: `file://${encodeURI(path)}` }));
    }
  }

  class FileSystemFile extends Entry {
    get exists() {
      return contents.has(pathOf(this.uri));
    }
    get size() {
      return contents.get(pathOf(this.uri))?.length ?? 0;
    }
    async bytes() {
      return contents.get(pathOf(this.uri))!;
    }
    async text() {
      return new TextDecoder().decode(await this.bytes());
    }
    async write(content: string | Uint8Array) {
      // Even the document and cache folders count as missing until `create` is called for them.
      if (!folders.has(folderOf(pathOf(this.uri)))) throw new Error('No such file or directory');
      contents.set(pathOf(this.uri), typeof content === 'string' ? new TextEncoder().encode(content) : content);
    }
    async move(target: FileSystemFile) {
      // Writing comes first: if the target's folder is missing, `write` throws and the old file
      // stays.
      await target.write(await this.bytes());
      this.delete();
    }
    delete() {
      contents.delete(pathOf(this.uri));
    }
  }

  return { documentDirectory: 'file:///files/', cacheDirectory: 'file:///cache/', FileSystemDirectory, FileSystemFile };
}
