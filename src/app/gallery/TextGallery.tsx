import {DefaultText} from '#/ui/text/DefaultText'
import {useComponentSettings, useTheme} from '#/ui/theme/theme-context'

import {GallerySection} from './GallerySection'

const SENTENCE = 'The council votes on Thursday'

export function TextGallery() {
  const {fonts, fontSizes} = useTheme()
  const componentSettings = useComponentSettings()
  const {title, superTitle, subTitle, description} = componentSettings.cardlistsScreen
  return (
    <GallerySection title="Texts">
      <DefaultText text={SENTENCE} />
      <DefaultText text={SENTENCE} style={{fontWeight: 500}} />
      <DefaultText text={SENTENCE} style={{fontWeight: 'bold'}} />
      <DefaultText text="" />
      {Object.entries(fontSizes).map(([name, fontSize]) => (
        <DefaultText key={name} text={`${name} ${fontSize}: ${SENTENCE}`} style={{fontSize, lineHeight: fontSize + 4}} />
      ))}
      {[superTitle, title, subTitle, description].map(({font, ...textStyle}, index) => (
        <DefaultText key={index} text={SENTENCE} style={{fontFamily: font, ...textStyle}} />
      ))}
      <DefaultText type="reader" text={`${componentSettings.fonts.reader}: ${SENTENCE}`} />
      <DefaultText type="sponsor" text={`${componentSettings.fonts.sponsor}: ${SENTENCE}`} />
      <DefaultText type="none" text={`${fonts.main}: Łódź, Erdoğan, Đoković, Škoda, œuvre, 1 234,50 €`} />
    </GallerySection>
  )
}
