type Phase = 'NOTIFICATION' | 'ELIGIBLE' | 'PREPARING' | 'RETRIEVE_CONTENTPACKAGE' | 'DOWNLOAD'

const success = (phase: Phase) => ({phase, result: true, reason: ''})
const failure = (phase: Phase, reason: string) => ({phase, result: false, reason})

/** The steps of an automatic download and their results. The publisher receives the codes. */
export const automaticDownloadMapping = {
  S0101: success('NOTIFICATION'),
  S0102: failure('NOTIFICATION', 'Push notification not recognized as an automatic download'),
  S0201: success('ELIGIBLE'),
  S0202: failure('ELIGIBLE', 'Automatic download setting is disabled'),
  S0203: failure('ELIGIBLE', 'No internet connection'),
  S0204: failure('ELIGIBLE', 'Automatic download setting for mobile network is disabled and connected to a mobile network'),
  S0205: failure('ELIGIBLE', 'There is already a download in progress'),
  S0206: failure('ELIGIBLE', 'Application is in foreground and on the home screen'),
  S0301: success('PREPARING'),
  S0302: failure('PREPARING', 'OpenSession failed'),
  S0303: failure('PREPARING', 'GetContentPackageList failed'),
  S0401: success('RETRIEVE_CONTENTPACKAGE'),
  S0402: failure('RETRIEVE_CONTENTPACKAGE', 'No non-preview contentPackage available'),
  S0403: failure('RETRIEVE_CONTENTPACKAGE', 'ContentPackage is already downloaded'),
  S0501: success('DOWNLOAD'),
  S0503: failure('DOWNLOAD', 'Not enough disk space'),
  S0504: failure('DOWNLOAD', 'Request download error'),
  S0505: failure('DOWNLOAD', 'Failed download'),
  S0506: failure('DOWNLOAD', 'Cancelled download'),
  S0507: failure('DOWNLOAD', 'Download aborted'),
}

export type AutomaticDownloadStatus = keyof typeof automaticDownloadMapping
