/** The app's own files, addressed by URI. Reading a missing file returns null. Every other failure rejects. */
export interface Files {
  /** Returns the URI of a file or folder. The names may contain any character, even "%". */
  at(root: FileRoot, ...names: string[]): string;
  /** The size in bytes, or null if there is no such file. */
  size(uri: string): Promise<number | null>;
  readText(uri: string): Promise<string | null>;
  /** Also reads a picked photo or video. */
  readBytes(uri: string): Promise<Uint8Array<ArrayBuffer> | null>;
  /** Replaces the file's content. Creates the file and its folders if they are missing. */
  write(uri: string, content: FileContent): Promise<void>;
  /** Moves or renames a file. The target folder must exist. A file that already has the new name is replaced. */
  move(uri: string, newUri: string): Promise<void>;
  /** Does nothing if there is no such file. */
  remove(uri: string): Promise<void>;
  /** The names of the files in a folder. Empty if there is no such folder. */
  list(folderUri: string): Promise<string[]>;
  /** The MD5 digest as 32 lower-case hex digits, or null if there is no such file. */
  md5(uri: string): Promise<string | null>;
  /** Downloads into the file at `uri` and replaces its old content. */
  download(url: string, uri: string, onProgress: (progress: DownloadProgress) => void): Download;
}

/** The system may delete files in "cache". It keeps those in "documents". */
export type FileRoot = 'cache' | 'documents';

export type FileContent = { text: string } | { base64: string } | { bytes: Uint8Array<ArrayBuffer> };

export interface DownloadProgress {
  written: number;
  /** 0 while unknown. */
  total: number;
}

export interface Download {
  /** Resolves to true once the file is complete, false after `cancel`. Rejects on any failure, even an HTTP error. */
  finished: Promise<boolean>;
  cancel(): void;
}
