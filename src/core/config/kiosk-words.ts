/** Which editions a kiosk slider shows; `FOLVIA` is the leaflet slider. */
export enum EKioskPublicationType {
  RECENT = 'RECENT',
  SUPPLEMENTS = 'SUPPLEMENTS',
  HORS_SERIES = 'HORS_SERIES',
  SPOTLIGHT = 'SPOTLIGHT',
  MAGAZINES = 'MAGAZINES',
  FOLVIA = 'FOLVIA',
}

/** Tabs and categories of the archive. */
export enum EArchiveType {
  RECENT = 'RECENT',
  SUPPLEMENTS = 'SUPPLEMENTS',
  HORS_SERIES = 'HORS_SERIES',
  DOWNLOADED = 'DOWNLOADED',
  MAGAZINES = 'MAGAZINES',
}

/** True for the leaflet slider of the kiosk. */
export const isFolviaSlider = <Slider extends {type?: unknown}>(
  slider: Slider,
): slider is Slider & {type: EKioskPublicationType.FOLVIA} => slider.type === EKioskPublicationType.FOLVIA
