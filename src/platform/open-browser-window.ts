import {createEmitter} from './subscription'

interface RefusedWindow {
  /** To be called straight from a press. */
  open: () => void
  giveUp: () => void
}

/** Whoever hears of one asks the reader for the press that it needs. */
export const refusedWindows = createEmitter<RefusedWindow>()

/**
 * Browsers open a window only straight from a press, or soon after it. Where that was too long ago, or there was none, the
 * reader is asked for one. Nothing where he doesn't want the window after all.
 */
export async function openBrowserWindow(url: string, features?: string): Promise<Window | undefined> {
  const opened = window.open(url, '_blank', features)
  if (opened) return opened
  return new Promise(resolve =>
    refusedWindows.emit({open: () => resolve(openBrowserWindow(url, features)), giveUp: () => resolve(undefined)}),
  )
}

/** The page can't reach back to this one. */
export async function openPage(url: string) {
  const page = await openBrowserWindow(url)
  if (page) page.opener = null
  return page
}
