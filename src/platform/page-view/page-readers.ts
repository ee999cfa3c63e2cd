import type {PageReaders} from './page-readers.types'

export const pageReaders: PageReaders = {
  areKeptApart: false,
  change: () => true,
  catchUp: () => true,
  isSomebodyHere: () => false,
}
