import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

import {BackButton} from './BackButton'

/** The back button of modules that are opened from the More screen. */
export const BackToMore = () => <BackButton onPress={() => navigate(EAppRouteName.MORE)} />
