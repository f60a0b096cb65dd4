/** The app's own files, addressed by URI. Missing files read as null; every other failure rejects. */
export interface Files {
  /** The URI of a file or folder; each segment is a plain name, taken as it stands ("%" included). */
  at(root: FileRoot, ...names: string[]): string;
  /** The size in bytes, or null when there is no such file. */
  size(uri: string): Promise<number | null>;
  readText(uri: string): Promise<string | null>;
  /** Also reads a picked photo or video. */
  readBytes(uri: string): Promise<Uint8Array<ArrayBuffer> | null>;
  /** Creates the file with its missing folders, or replaces its content. */
  write(uri: string, content: FileContent): Promise<void>;
  /** Gives a file another name in an existing folder, replacing what had that name. */
  move(uri: string, to: string): Promise<void>;
  /** Does nothing when there is no such file. */
  remove(uri: string): Promise<void>;
  /** Names of the files in a folder, empty when there is no such folder. */
  list(folderUri: string): Promise<string[]>;
  /** MD5 digest as 32 lower-case hex digits, or null when there is no such file. */
  md5(uri: string): Promise<string | null>;
  /** Downloads into a file, replacing it. */
  download(url: string, uri: string, onProgress: (progress: DownloadProgress) => void): Download;
}

/** "cache" may be emptied by the system, "documents" is kept. */
export type FileRoot = 'cache' | 'documents';

export type FileContent = { text: string } | { base64: string } | { bytes: Uint8Array<ArrayBuffer> };

export interface DownloadProgress {
  written: number;
  /** 0 while unknown. */
  total: number;
}

export interface Download {
  /** True when the file is complete, false after `cancel`; rejects on any failure, an error status included. */
  finished: Promise<boolean>;
  cancel(): void;
}
