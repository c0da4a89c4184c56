export interface PhotoOptions {
  /** Opens the cropper on the picture, with a frame that the user shapes freely. It begins as the whole picture. */
  crop?: boolean;
  /** On a phone the frame keeps the shape of `width` and `height`. */
  keepsShape?: boolean;
  /** The size that a cropped picture is brought to, in pixels. One of another shape is never stretched. */
  width?: number;
  height?: number;
  /** From 0 to 1; 1 keeps everything. */
  quality?: number;
}

export interface PickedPhoto {
  path: string;
  /** Only where the path doesn't end in one. */
  fileName?: string;
  /** In bytes. */
  size: number;
  mime: string;
  width: number;
  height: number;
}

/** The user has refused what it takes, now or earlier. */
export class PermissionRefused extends Error {
  constructor(readonly permission: 'Camera' | 'Photos' | 'Storage') {
    super(`${permission} permission blocked`);
  }
}

/** Each answers with null when the user cancels, and rejects when something fails. */
export interface Photos {
  /** From the photo library. */
  pickPhoto(options?: PhotoOptions): Promise<PickedPhoto | null>;
  /** With the system's own camera screen. */
  takePhoto(options?: PhotoOptions): Promise<PickedPhoto | null>;
  /** Opens the cropper on a picture that is there already. */
  cropPhoto(uri: string, options?: Omit<PhotoOptions, 'crop'>): Promise<PickedPhoto | null>;
}
