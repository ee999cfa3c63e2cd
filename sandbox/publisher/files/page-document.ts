import {toMarkup} from '#sandbox/content/stories'
import type {Content} from '#sandbox/publisher/editions'
import {itemId} from '#sandbox/publisher/ids'

/** Paths from a page to the reader engine (the script that renders the page) and to the page's images. */
export interface PagePaths {
  engine: string
  pictureOf: (content: Content) => string
  /** Whether the page can use author portraits and interactive graphics. Pages in the format `HtmlBundle` have neither. */
  hasItems?: boolean
}

export const webViewPaths: PagePaths = {
  engine: '..',
  pictureOf: ({id}) => `Image-${itemId(id, 'picture')}.jpg`,
  hasItems: true,
}

export const attribute = (text: string) => toMarkup(text.replace(/\*/g, ''))

/** Returns the HTML document of a page, which loads the reader engine (the script that renders the page). */
export const pageDocument = (title: string, body: string, {engine}: PagePaths, kind = '') =>
  `<!doctype html>
<html lang="en-GB">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${attribute(title)}</title>
<link rel="stylesheet" href="${engine}/css/page.css">
<script src="${engine}/page_handler_v4.js"></script>
</head>
<body class="${kind}">
${body}
</body>
</html>
`
