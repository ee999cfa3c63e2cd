/** Size codes in file addresses and cover file names. */
export enum ESizes {
  SMALL = 'SMALL',
  MEDIUM = 'MEDIUM',
  LARGE = 'LARGE',
}
