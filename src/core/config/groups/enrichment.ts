/** Icons that mark links on replica pages (printed pages). */
export enum EEnrichmentType {
  /** For links that open in the in-app browser or in the app itself. */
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
