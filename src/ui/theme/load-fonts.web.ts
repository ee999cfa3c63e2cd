import {Asset} from 'expo-asset'

import {webFonts} from '#title/fonts/web-fonts'

import {formatFontFamily} from './font-family'

const createLocalSources = (...names: string[]) => names.map(name => `local(${formatFontFamily(name)})`).join(', ')
const serifSources = createLocalSources('Georgia', 'Noto Serif', 'Liberation Serif', 'Times New Roman')
const sansSerifSources = createLocalSources('Helvetica Neue', 'Helvetica', 'Roboto', 'Arial', 'Liberation Sans')

/**
 * Until the font file is loaded, a system font is registered under the same name, so that text is displayed at once. The system
 * font is removed afterwards, because Safari would keep using it.
 */
function loadFont(family: string, file: number, {weight, systemSources}: {weight: string; systemSources: string}) {
  // The end-to-end tests recognise the system font by its `display` value.
  const systemFont = new FontFace(family, systemSources, {weight, display: 'fallback'})
  document.fonts.add(systemFont)
  const webFont = new FontFace(family, `url(${Asset.fromModule(file).uri})`, {weight})
  webFont.load().then(
    () => {
      document.fonts.add(webFont)
      document.fonts.delete(systemFont)
    },
    () => {},
  )
}

for (const {family, isSerif, files} of webFonts) {
  for (const [weight, file] of Object.entries(files)) {
    loadFont(family, file, {weight, systemSources: isSerif ? serifSources : sansSerifSources})
  }
}
