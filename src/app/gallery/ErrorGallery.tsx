import {useState} from 'react'
import {View} from 'react-native'

import {icons} from '#/icons/icon-set'
import {SvgMarkup} from '#/ui/icons/SvgMarkup'
import {useTokens} from '#/ui/theme/theme-context'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

import {GallerySection} from './GallerySection'

export function ErrorGallery() {
  const {ColorIconFillDefault: color} = useTokens()
  const [tries, setTries] = useState(0)
  return (
    <GallerySection title="Error view">
      <View style={{height: 340}}>
        <ErrorComponent
          icon={<SvgMarkup markup={icons.bookmarkInactive?.({color, size: 48}) ?? ''} />}
          title="No bookmarks yet"
          description={`Log in to see the articles that you saved on your other devices. Tries: ${tries}`}
          actionLabel="Log in"
          onActionPress={() => setTries(tries + 1)}
          refreshing={false}
          onRefresh={() => setTries(tries + 1)}
        />
      </View>
    </GallerySection>
  )
}
