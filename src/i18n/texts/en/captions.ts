/** Accessibility labels and placeholders that all screens may use. */
export const captionsTexts = {
  captions: {
    download: 'Download',
    downloading: 'Downloading {{name}}',
    update: 'Update',
    cancelDownload: 'Cancel the download',
    signedIn: 'Signed in',
    clearSearch: 'Clear the search',
    tryAgain: 'Try again',
    pagesMissing: 'Pages are missing',
    editionFetchedAgain: 'Some pages of this edition are no longer on this device. It is being downloaded again.',
    noEditions: 'No editions here yet',
    page: 'Page {{currentPageNumber}} of {{numberOfPages}}',
    pages: 'Pages {{leftPageNb}} and {{rightPageNb}} of {{numberOfPages}}',
    next: 'Next: {{name}}',
    previous: 'Previous: {{name}}',
    pictures: 'Pictures',
    printedPages: 'Printed pages',
    playbackSpeed: 'Playback speed',
  },
}
