import {memo} from 'react'
import {View, type ViewProps} from 'react-native'

import {isDeviceLargeScreen} from '#/core/device/device-info'
import {getAssetPath} from '#/core/file-system/app-paths'
import {PackagedImage} from '#/ui/PackagedImage'
import {useTheme} from '#/ui/theme/theme-context'

import type {RowLook} from './list-item-wrap-style'
import {ListItemViewWrap} from './list-item-wraps'

/** A bundled image, shown without cropping. */
export const ListImage = memo(function ListImage({imgPath, ...props}: ViewProps & RowLook & {imgPath: string}) {
  const {margins} = useTheme()
  return (
    <ListItemViewWrap {...props}>
      <View style={{margin: margins.m, height: isDeviceLargeScreen() ? 200 : 150}}>
        <PackagedImage path={getAssetPath(imgPath)} resizeMode="contain" style={{width: '100%', height: '100%'}} />
      </View>
    </ListItemViewWrap>
  )
})
