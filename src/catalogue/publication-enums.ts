/** Types of publications in the backend's lists. */
export enum EPublicationType {
  MAIN = 'Main',
  SUPPLEMENT = 'Supplement',
}

/** Whether an issue is published or still a preview. */
export enum EContentPackageStatus {
  OK = 'OK',
  PREVIEW = 'PREVIEW',
}
