import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {useArchiveStore} from '#/kiosk/archive/archive-store'
import {Button} from '#/ui/buttons/Button'
import {useComponentSettings, useTheme} from '#/ui/theme/theme-context'

import {confirmDeletion} from './confirm-deletion'
import {useSizeText} from './use-size-text'

export function DeleteButton({publications}: {publications: PublicationRecord[]}) {
  const {tokens} = useTheme()
  const componentSettings = useComponentSettings()
  const selectedIds = useArchiveStore(({selectedPubIds}) => selectedPubIds)
  const sizeText = useSizeText(selectedIds)
  const textKey = config.archive.showNumberInDeleteButton ? 'archive.deleteButton.counting' : 'archive.deleteButton.general'
  return (
    <Button
      backgroundColor={tokens.ColorArchiveDeleteButtonBackgroundcolor}
      color={tokens.ColorArchiveDeleteButtonText}
      disabled={!selectedIds.length}
      onPress={() => confirmDeletion(selectedIds, publications, sizeText)}
      style={{alignSelf: 'center', maxWidth: componentSettings.components.button.maxWidth}}
    >
      {t(textKey, {count: selectedIds.length})}
    </Button>
  )
}
