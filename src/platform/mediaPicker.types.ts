/** Photos and videos from the camera or the photo library. */
export interface MediaPicker {
  /** Asks the user when needed; true when access is granted. */
  requestPermission(source: MediaSource): Promise<boolean>;
  /** The picked files, empty when the user cancelled. */
  pick(options: PickOptions): Promise<PickedMedia[]>;
}

export type MediaSource = 'camera' | 'library';

export interface PickOptions {
  source: MediaSource;
  kind: 'images' | 'videos';
  /** How many may be picked from the library; 1 when absent. */
  limit?: number;
  /** JPEG quality of images, 0 to 1. Videos are passed through unchanged. */
  quality?: number;
  /** Also gives each image's data as base64 text. */
  base64?: boolean;
}

export interface PickedMedia {
  /** Shows the medium, and `files.readBytes` reads it. */
  uri: string;
  /** 0 when unknown. */
  width: number;
  height: number;
  mimeType?: string;
  fileName?: string;
  base64?: string;
}
