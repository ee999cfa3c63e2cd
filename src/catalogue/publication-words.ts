/** Kind of a publication record of the backend. */
export enum EPublicationType {
  MAIN = 'Main',
  SUPPLEMENT = 'Supplement',
}

/** Whether a content package is out or still a preview. */
export enum EContentPackageStatus {
  OK = 'OK',
  PREVIEW = 'PREVIEW',
}
