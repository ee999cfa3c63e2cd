/** Types of carousels in the kiosk. `FOLVIA` shows advertising leaflets, all others show editions. */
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

export const isFolviaSlider = <Slider extends {type?: unknown}>(
  slider: Slider,
): slider is Slider & {type: EKioskPublicationType.FOLVIA} => slider.type === EKioskPublicationType.FOLVIA
