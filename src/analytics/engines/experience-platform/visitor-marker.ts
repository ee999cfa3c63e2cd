import {tellPagesOfVisitor} from '#/analytics/engines/engine-sources'
import {experiencePlatform} from '#/platform/experience-platform'

const NAME = 'adobe_mc='

let isTold = false

/** Hosted pages go on with the visitor that the application began with, until he withdraws his consent. */
export async function storeAdobeIdentityInfoForOnDeviceWebapp() {
  const variables = await experiencePlatform.getUrlVariables().catch(() => '')
  const marker = variables
    .split('&')
    .find(pair => pair.startsWith(NAME))
    ?.split('=')[1]
  if (marker || isTold) tellPagesOfVisitor(marker ?? '')
  isTold = Boolean(marker)
}
