import {Asset} from 'expo-asset'

import {webFonts} from '#title/fonts/web-fonts'

import {formatFontFamily} from './font-family'

const stand = (...names: string[]) => names.map(name => `local(${formatFontFamily(name)})`).join(', ')
const serif = stand('Georgia', 'Noto Serif', 'Liberation Serif', 'Times New Roman')
const sans = stand('Helvetica Neue', 'Helvetica', 'Roboto', 'Arial', 'Liberation Sans')

/**
 * Until the font file is loaded, a system font is registered under the same name, so that text is displayed at once. The system
 * font is removed afterwards, because Safari would keep using it.
 */
function load(family: string, file: number, {weight, own}: {weight: string; own: string}) {
  // The end-to-end tests recognise the system font by its `display` value.
  const standIn = new FontFace(family, own, {weight, display: 'fallback'})
  document.fonts.add(standIn)
  const face = new FontFace(family, `url(${Asset.fromModule(file).uri})`, {weight})
  face.load().then(
    () => {
      document.fonts.add(face)
      document.fonts.delete(standIn)
    },
    () => {},
  )
}

for (const {family, isSerif, files} of webFonts) {
  for (const [weight, file] of Object.entries(files)) load(family, file, {weight, own: isSerif ? serif : sans})
}
