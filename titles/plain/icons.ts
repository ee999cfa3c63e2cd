import {clientIcons as quilletIcons} from '../quillet/icons'
import {logo} from './logo'

export const clientIcons = {
  ...quilletIcons,
  clientLogo: logo,
  clientLogoSunday: logo,
  clientLogoReader: logo,
  cardlistLogo: logo,
}
