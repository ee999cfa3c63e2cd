import {ESuggestedAction} from '#/catalogue/formats/suggested-action'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ContentItem, ManifestContent} from '#/catalogue/manifest/manifest.types'
import {EBrowserType} from '#/core/navigation/browser-types'

type Parameters = NonNullable<ContentItem['parameters']>

const SUPPORTED_ACTIONS: string[] = Object.values(ESuggestedAction)

const ACTION_BY_BROWSER = {
  [EBrowserType.INAPP]: ESuggestedAction.OPEN_INAPP_BROWSER,
  [EBrowserType.NATIVE]: ESuggestedAction.OPEN_EXTERNAL_BROWSER,
}

interface Options {
  content?: ManifestContent
  /** Links with `target=_blank` can open a screen of the app. Otherwise they always open in a browser. */
  useLinkHandling?: boolean
  /** The browser for links with `target=_blank`. With `null`, they get no action. */
  browserForNewWindows?: EBrowserType | null
}

/**
 * Returns the parameters of the first content item that defines how the article's link opens. `OPEN_LINK_HANDLING` means that the
 * app looks for a screen that matches the link before it opens a browser. Without an action, the article itself opens.
 */
export function fetchSuggestedActionForContent({
  content,
  useLinkHandling: canOpenScreens = false,
  browserForNewWindows = EBrowserType.NATIVE,
}: Options): Parameters | undefined {
  for (const {parameters} of content?.contentItems ?? []) {
    // This text in the URL marks links that open outside the edition, for example `https://example.com/?target=_blank`.
    if (parameters?.url?.includes('target=_blank')) {
      // `null` means that no browser is configured for these links.
      const browserAction = browserForNewWindows === null ? undefined : ACTION_BY_BROWSER[browserForNewWindows]
      return {...parameters, suggestedAction: canOpenScreens ? ESuggestedAction.OPEN_LINK_HANDLING : browserAction}
    }
    if (parameters?.suggestedAction && SUPPORTED_ACTIONS.includes(parameters.suggestedAction)) return parameters
  }
}

export const fetchSuggestedAction = (contentId: number, manifest: Pick<AManifest, 'contents'>) =>
  fetchSuggestedActionForContent({
    content: manifest.contents.find(content => content.contentId === contentId),
    useLinkHandling: true,
  })
