export interface MediaPicker {
  /** Asks the user if necessary. True if the app may use the camera or the photo library. */
  requestPermission(source: MediaSource): Promise<boolean>;
  /** The picked files. Empty if the user cancelled. */
  pick(options: PickOptions): Promise<PickedMedia[]>;
}

export type MediaSource = 'camera' | 'library';

export interface PickOptions {
  source: MediaSource;
  kind: 'images' | 'videos';
  /** How many files the user may pick from the library. 1 if absent. */
  limit?: number;
  /** JPEG quality of pictures, from 0 to 1. Videos stay as they are. */
  quality?: number;
  /** If true, each picture also comes as base64 text. */
  base64?: boolean;
}

export interface PickedMedia {
  /** The address of the photo or video, for showing it and for `files.readBytes`. */
  uri: string;
  /** 0 when unknown. */
  width: number;
  height: number;
  mimeType?: string;
  fileName?: string;
  base64?: string;
}
