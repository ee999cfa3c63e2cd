/** Names for pictures and empty places; every screen may use them. */
export const captionsTexts = {
  captions: {
    download: 'Download',
    update: 'Update',
    cancelDownload: 'Cancel the download',
    clearSearch: 'Clear the search',
    tryAgain: 'Try again',
    pagesMissing: 'Pages are missing',
    editionFetchedAgain: 'Some pages of this edition are no longer on this device. It is being downloaded again.',
    noEditions: 'No editions here yet',
    page: 'Page {{currentPageNumber}} of {{numberOfPages}}',
    pages: 'Pages {{leftPageNb}} and {{rightPageNb}} of {{numberOfPages}}',
    pictures: 'Pictures',
    printedPages: 'Printed pages',
    readingProgress: 'Reading progress',
    playingProgress: 'Position in the track',
    playbackSpeed: 'Playback speed',
  },
}
