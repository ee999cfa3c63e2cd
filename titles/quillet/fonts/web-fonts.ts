const uiRegular = require('./TessalNewsUI-Regular.woff2')
const uiMedium = require('./TessalNewsUI-Medium.woff2')
const uiBold = require('./TessalNewsUI-Bold.woff2')
const textRegular = require('./PellamNewsText-Regular.woff2')
const textBold = require('./PellamNewsText-Bold.woff2')
const deckRegular = require('./PellamNewsDeck-Regular.woff2')
const deckBold = require('./PellamNewsDeck-Bold.woff2')

type WebFont = {family: string; isSerif?: boolean; files: Record<number, number>}

/** The newspaper's fonts for browsers, in loading order. */
export const webFonts: WebFont[] = [
  {family: 'Tessal News UI', files: {400: uiRegular, 500: uiMedium, 700: uiBold}},
  {family: 'TessalNewsUI-Regular', files: {400: uiRegular}},
  {family: 'TessalNewsUI-Medium', files: {400: uiMedium, 700: uiBold}},
  {family: 'TessalNewsUI-Bold', files: {400: uiBold}},
  {family: 'Pellam News Text', isSerif: true, files: {400: textRegular, 700: textBold}},
  {family: 'Pellam News Text-Bold', isSerif: true, files: {400: textBold}},
  {family: 'Pellam News Deck', isSerif: true, files: {400: deckRegular, 700: deckBold}},
  {family: 'Optima', files: {400: uiRegular, 700: uiBold}},
]
