export interface CrashUser {
  userId: string;
  role: string;
}

export interface CrashReports {
  /** Switches the collection of crash reports on and names the user in them. */
  setCrashUser(user: CrashUser): Promise<void>;
}
