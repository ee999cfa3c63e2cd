import {images as quilletImages} from '../quillet/images'

export const images = {
  ...quilletImages,
  'appIcon.png': require('./images/appIcon.png'),
  'loadingLogo.png': require('./images/loadingLogo.png'),
  'splashLogo.png': require('./images/splashLogo.png'),
}
