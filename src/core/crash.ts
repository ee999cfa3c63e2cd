export enum ECrashlyticsAttribute {
  remoteConfigVersion = 'remoteConfigVersion',
  brandproduct = 'brandproduct',
}

/** The link to the crash-reporting service; never fails its caller. */
export const CrashlyticsManager = {
  setUserId(_id: string) {},
  setAttributes(_attributes: Partial<Record<ECrashlyticsAttribute, string>>) {},
  log(_line: string) {},
  recordError(_error: unknown) {},
  crash() {},
}
