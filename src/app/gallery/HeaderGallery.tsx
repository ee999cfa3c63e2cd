import {useState} from 'react'
import {View} from 'react-native'

import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {SearchIcon} from '#/ui/icons/icons'
import {HeaderWrapWithBottomSeparator} from '#/ui/layout/wraps'
import {DefaultText} from '#/ui/text/DefaultText'
import {HeaderButton} from '#/ui/widgets/HeaderButton'
import {HeaderClientLogoMiddle} from '#/ui/widgets/HeaderClientLogoMiddle'

import {GallerySection} from './GallerySection'

const bar = {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'} as const

export function HeaderGallery() {
  const [pressed, setPressed] = useState('none')
  return (
    <GallerySection title="Headers">
      <DefaultText text={`Last header button: ${pressed}`} />
      <ScreenHeader
        title="A screen of its own"
        left={<HeaderButton back label="Back" onPress={() => setPressed('screen back')} />}
        right={<HeaderButton icon={<SearchIcon />} aria-label="Search" onPress={() => setPressed('screen search')} />}
      />
      <HeaderWrapWithBottomSeparator style={bar}>
        <HeaderButton back label="Back" onPress={() => setPressed('back')} />
        <HeaderClientLogoMiddle />
        <HeaderButton icon={<SearchIcon />} aria-label="Search" onPress={() => setPressed('search')} />
      </HeaderWrapWithBottomSeparator>
      <View style={bar}>
        <HeaderButton back onPress={() => setPressed('arrow')} />
        <HeaderButton label="A long label is cut" maxWidth={100} onPress={() => setPressed('long')} />
        <HeaderButton label="Disabled" icon={<SearchIcon />} disabled onPress={() => setPressed('never')} />
        <HeaderButton label="Tablets" icon={<SearchIcon />} showLabelOnlyOnLargeScreens onPress={() => setPressed('large')} />
      </View>
    </GallerySection>
  )
}
