/** Size codes in the URLs of images and in the file names of covers. */
export enum ESizes {
  SMALL = 'SMALL',
  MEDIUM = 'MEDIUM',
  LARGE = 'LARGE',
}
