import {Asset} from 'expo-asset'

import {webFonts} from '#title/fonts/web-fonts'

import {formatFontFamily} from './font-family'

const stand = (...names: string[]) => names.map(name => `local(${formatFontFamily(name)})`).join(', ')
const serif = stand('Georgia', 'Noto Serif', 'Liberation Serif', 'Times New Roman')
const sans = stand('Helvetica Neue', 'Helvetica', 'Roboto', 'Arial', 'Liberation Sans')

/** Until a font has arrived, one of the reader's own stands in under its name, so that nothing waits for it. */
function standIn() {
  const style = document.createElement('style')
  style.textContent = webFonts
    .flatMap(({family, isSerif, files}) =>
      Object.keys(files).map(
        weight => `@font-face {font-family: ${formatFontFamily(family)}; font-weight: ${weight}; src: ${isSerif ? serif : sans}}`,
      ),
    )
    .join('\n')
  document.head.append(style)
}

function load() {
  for (const {family, files} of webFonts) {
    for (const [weight, file] of Object.entries(files)) {
      const face = new FontFace(family, `url(${Asset.fromModule(file).uri})`, {weight})
      face.load().then(
        () => document.fonts.add(face),
        () => {},
      )
    }
  }
}

standIn()
load()
