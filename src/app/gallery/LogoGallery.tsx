import {View} from 'react-native'

import {CardlistsLogo, ClientLogo, ClientLogoReader, ClientLogoSunday} from '#/ui/icons/logos'
import {HeaderClientLogoMiddle} from '#/ui/widgets/HeaderClientLogoMiddle'

import {GallerySection} from './GallerySection'

export function LogoGallery() {
  return (
    <GallerySection title="Wordmarks">
      {[
        <ClientLogo key="title" />,
        <ClientLogoSunday key="sunday" />,
        <ClientLogoReader key="reader" />,
        <CardlistsLogo key="cards" logoName="cardlistLogo" leftAligned />,
      ].map(logo => (
        <View key={logo.key} style={{height: 32, width: 240}}>
          {logo}
        </View>
      ))}
      <HeaderClientLogoMiddle />
      <HeaderClientLogoMiddle small />
    </GallerySection>
  )
}
