/** Markers that replica pages draw over their links. */
export enum EEnrichmentType {
  /** Opens in the in-app browser or inside the application. */
  URL = 'url',
  EXTERNAL_URL = 'externalUrl',
}

export const ENRICHMENT_FILE_NAME_MAP: Record<EEnrichmentType, string> = {
  [EEnrichmentType.URL]: 'link-enrichment.png',
  [EEnrichmentType.EXTERNAL_URL]: 'external-link-enrichment.png',
}

export enum EEnrichmentVerticalPosition {
  TOP = 'top',
  BOTTOM = 'bottom',
  CENTER = 'center',
}

export enum EEnrichmentHorizontalPosition {
  LEFT = 'left',
  RIGHT = 'right',
  CENTER = 'center',
}
