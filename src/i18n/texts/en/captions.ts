/** Names for pictures and empty places; every screen may use them. */
export const captionsTexts = {
  captions: {
    download: 'Download',
    update: 'Update',
    cancelDownload: 'Cancel the download',
    editionFetchedAgain: 'Pages of this edition are missing on this device. It is being downloaded again.',
    noEditions: 'No editions here yet',
    page: 'Page {{currentPageNumber}} of {{numberOfPages}}',
    pages: 'Pages {{leftPageNb}} and {{rightPageNb}} of {{numberOfPages}}',
  },
}
