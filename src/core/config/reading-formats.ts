/** Format of a publication in the backend's lists. Compared case-insensitively. */
export enum EPublicationTitleFormat {
  REPLICA = 'NewsPaper',
  NEXTGEN = 'TabletOptimized',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Format in an edition's manifest. Compared case-sensitively. */
export enum EManifestFormat {
  NEXT_GEN = 'DaziDar',
  REPLICA = 'Replica',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Formats that the user can choose. */
export enum EReadingFormat {
  REPLICA = 'Replica',
  NEXTGEN = 'DaziDar',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Layout of replica pages (printed pages) in landscape on tablets. */
export enum EReadingMode {
  SINGLE_PAGE = 'SINGLE_PAGE',
  DUAL_PAGE = 'DUAL_PAGE',
}
