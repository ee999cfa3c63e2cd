import type {PreviewPictureProps} from './picture.types'

export function PreviewPicture({uri, onRatio, onError}: PreviewPictureProps) {
  return (
    <img
      src={uri}
      alt=""
      draggable={false}
      onLoad={({currentTarget}) => onRatio(currentTarget.naturalWidth / currentTarget.naturalHeight)}
      onError={onError}
      style={{position: 'absolute', width: '100%', height: '100%'}}
    />
  )
}
