/** Format of a publication record; compared ignoring case. */
export enum EPublicationTitleFormat {
  REPLICA = 'NewsPaper',
  NEXTGEN = 'TabletOptimized',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Format of an edition manifest; compared exactly. */
export enum EManifestFormat {
  NEXT_GEN = 'DaziDar',
  REPLICA = 'Replica',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Formats offered to the reader. */
export enum EReadingFormat {
  REPLICA = 'Replica',
  NEXTGEN = 'DaziDar',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Layout of replica pages in landscape on tablets. */
export enum EReadingMode {
  SINGLE_PAGE = 'SINGLE_PAGE',
  DUAL_PAGE = 'DUAL_PAGE',
}
