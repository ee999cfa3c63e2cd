import {Image, type ImageProps} from 'react-native'

import {fileAddress} from '#/platform/files'

/** A picture that came with the edition. */
export const StoredImage = ({uri, ...props}: Omit<ImageProps, 'source' | 'src'> & {uri: string}) => (
  <Image {...props} source={{uri: fileAddress(uri)}} />
)
