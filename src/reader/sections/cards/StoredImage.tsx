import {Image, type ImageProps} from 'react-native'

import {toLoadableUrl} from '#/platform/files'

/** An image file of the edition. The `key` prevents a recycled card from showing its previous image. */
export const StoredImage = ({uri, ...props}: Omit<ImageProps, 'source' | 'src'> & {uri: string}) => (
  <Image key={uri} {...props} source={{uri: toLoadableUrl(uri)}} />
)
