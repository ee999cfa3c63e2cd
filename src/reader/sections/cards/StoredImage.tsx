import {Image, type ImageProps} from 'react-native'

import {fileAddress} from '#/platform/files'

/** A picture that came with the edition. A recycled card doesn't keep the picture of its last page. */
export const StoredImage = ({uri, ...props}: Omit<ImageProps, 'source' | 'src'> & {uri: string}) => (
  <Image key={uri} {...props} source={{uri: fileAddress(uri)}} />
)
