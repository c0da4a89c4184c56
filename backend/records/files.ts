/** A file in object storage. The content of seeded files is made when somebody asks for it. */
export interface StoredFile {
  /** Storage key. */
  id: string;
  type: string;
  /** Who posted it; only they can hand it on. */
  owner?: string;
  content: () => Uint8Array | Promise<Uint8Array>;
}

/** A report that was asked for and is being built. */
export interface ReportJob {
  id: string;
  user_id: string;
  report_type: string;
  filename: string;
  csv: string;
  /** Rows in it, without the header. */
  count: number;
  polls: number;
}
