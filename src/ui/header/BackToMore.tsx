import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

import {BackButton} from './BackButton'

/** A back button that leads to the More screen, for screens that are opened from there. */
export const BackToMore = () => <BackButton onPress={() => navigate(EAppRouteName.MORE)} />
