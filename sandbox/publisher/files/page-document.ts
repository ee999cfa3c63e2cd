import {toMarkup} from '#sandbox/content/stories'
import type {Content} from '#sandbox/publisher/editions'
import {itemId} from '#sandbox/publisher/ids'

/** Where page files of an edition find the reader engine, each other and their pictures. */
export interface Surroundings {
  engine: string
  pictureOf: (content: Content) => string
  /** Only pages that lie beside their files show author portraits and interactive graphics. */
  hasItems?: boolean
}

export const besideEngine: Surroundings = {
  engine: '..',
  pictureOf: ({id}) => `Image-${itemId(id, 'picture')}.jpg`,
  hasItems: true,
}

export const attribute = (text: string) => toMarkup(text.replace(/\*/g, ''))

/** A page of an edition with the reader engine behind it. */
export const pageDocument = (title: string, body: string, {engine}: Surroundings, kind = '') =>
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
