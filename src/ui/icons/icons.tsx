import {themedIcon, type IconProps} from './themed-icon'

type ChevronProps = IconProps & {centered?: boolean}

// Publication cards, lists and selection
export const ToDownloadIcon = themedIcon('toDownload', 'ColorIconFillDefault')
export const ToUpdateIcon = themedIcon('toUpdate', 'ColorIconFillDefault')
export const DownloadedIcon = themedIcon('downloaded', 'ColorIconFillDefault')
export const CancelIcon = themedIcon('cancel', 'ColorIconFillDefault')
export const SelectedIcon = themedIcon('selected', 'ColorIconFillInvalid')
export const NotSelectedIcon = themedIcon('notSelected', 'ColorIconFillInvalid')
export const ListItemRight = themedIcon('listItemRight', 'ColorIconListitemFill')
export const ArrowRightIcon = themedIcon('arrowRight', 'ColorIconFillDefault', {ignoresColorProp: true})
export const Checkmark = themedIcon('checkmark', 'ColorIconCheckmarkFill', {ignoresColorProp: true})
export const ExternalLinkIcon = themedIcon('externalLink', 'ColorIconExternallinkFill')

// Headers, navigation and pop-ups
export const BackButtonIcon = themedIcon('backButton', 'ColorIconBackbuttonFill', {ignoresColorProp: true, fades: true})
export const SectionOpen = themedIcon('sectionOpen', 'ColorIconFillDefault', {fades: true})
export const SectionCloseIcon = themedIcon('sectionClose', 'ColorIconFillDefault')
export const SectionCloseIconSmall = themedIcon('sectionCloseSmall', 'ColorIconFillDefault')

const SmallChevron = themedIcon('chevronRightSmall', 'ColorIconChevronFill')
export function ChevronRightSmall({centered, style, ...props}: ChevronProps) {
  return <SmallChevron {...props} style={[centered && {transform: [{translateX: 2}]}, style]} />
}

const Chevron = themedIcon('chevronRight', 'ColorIconChevronFill')
export function ChevronDown({centered, style, ...props}: ChevronProps) {
  const rotation = {rotate: '90deg'}
  return <Chevron {...props} style={[{transform: centered ? [rotation, {translateX: -2}] : [rotation]}, style]} />
}

export const ArchiveIcon = themedIcon('archive', 'ColorIconArchiveFill')
export const KioskHeaderBookmarkIcon = themedIcon(['navigationItemBookmarks', 'bookmarkInactive'], 'ColorIconBookmarkFill', {
  ignoresColorProp: true,
})
export const SettingsLoggedIn = themedIcon(['settingsLoggedIn', 'settings'], 'ColorIconSettingsFill')
export const SettingsLoggedOut = themedIcon(['settingsLoggedOut', 'settings'], 'ColorIconSettingsFill')
export const HeaderMoreActionsIcon = themedIcon('headerMoreActions', 'ColorHeaderMoreActionsIcon', {ignoresColorProp: true})
export const ArchiveEditIcon = themedIcon('archiveEdit', 'ColorIconFillDefault', {
  ignoresColorProp: true,
  fades: true,
  style: {marginBottom: 1.5},
})
export const UrlNavigationIcon = themedIcon('urlNavigation')
export const VisibilityIcon = themedIcon('isVisible', 'ColorIconVisibilityFillActive', {ignoresColorProp: true})
export const VisibilityOffIcon = themedIcon('isVisibleOff', 'ColorIconVisibilityFillInactive', {ignoresColorProp: true})

// Reader, article viewer and image viewer
export const ShareIcon = themedIcon('albShare', 'ColorIconFillDefault')
export const FontSizeIcon = themedIcon('fontSize', 'ColorIconFillDefault')
export const SpeakerIcon = themedIcon('speaker', 'ColorIconFillDefault')
export const PlayNextIcon = themedIcon('playNext', 'ColorIconFillDefault')
export const CaptionExpand = themedIcon('caption', 'ColorIconCaptionFillActive', {ignoresColorProp: true})
export const CaptionDisabled = themedIcon('caption', 'ColorIconCaptionFillInactive', {ignoresColorProp: true})
export const CaptionClose = themedIcon('captionClose', 'ColorIconCaptionFillActive', {ignoresColorProp: true})
export const FontSliderSmallLetterIcon = themedIcon('fontSliderSmallLetter', 'ColorIconFillDefault')
export const FontSliderLargeLetterIcon = themedIcon('fontSliderLargeLetter', 'ColorIconFillDefault')
export const FontSliderCloseIcon = themedIcon('fontSliderClose', 'ColorCloseButtonIconColor')
export const ReaderFormatPhonePrint = themedIcon('readerFormatPhonePrint')
export const ReaderFormatTabletPrint = themedIcon('readerFormatTabletPrint')
export const ReaderFormatPhoneOptimised = themedIcon('readerFormatPhoneOptimised')
export const ReaderFormatTabletOptimised = themedIcon('readerFormatTabletOptimised')
export const ReadingModeSinglePage = themedIcon('readingModeSinglePage')
export const ReadingModeDualPage = themedIcon('readingModeDualPage')

// Bookmarks and search
export const BookmarkInactive = themedIcon('bookmarkInactive', 'ColorArticleViewerBookmarkInactive')
export const BookmarkActive = themedIcon('bookmarkActive', 'ColorArticleViewerBookmarkActive')
export const DeleteBookmarkIcon = themedIcon('deleteBookmark', 'ColorBrandPrimaryDefault')
export const UndoDeleteBookmarkIcon = themedIcon(['undoDeleteBookmark', 'bookmarkInactive'], 'ColorIconFillDefault')
export const SearchIcon = themedIcon('search', 'ColorIconSearchFill')
export const ClearSearchIcon = themedIcon('clearSearch', 'ColorIconFillDefault')

// Audio players
export const PlayIcon = themedIcon('play', 'ColorIconFillDefault', {fades: true})
export const PauseIcon = themedIcon('pause', 'ColorIconFillDefault')
export const SkipIcon = themedIcon('skip', 'ColorIconFillDefault')
export const JumpForwardIcon = themedIcon('jumpForward', 'ColorIconFillDefault')
export const JumpBackIcon = themedIcon('jumpBack', 'ColorIconFillDefault')
export const MediaPlayerCloseIcon = themedIcon('mediaPlayerClose', 'ColorIconFillDefault')
export const FullMediaPlayerCloseIcon = themedIcon('largeMediaPlayerClose', 'ColorIconFillDefault')
export const FullMediaPlayerQueueIcon = themedIcon('mediaPlayerQueue', 'ColorIconFillDefault')
export const MediaPlayerSkipToNextIcon = themedIcon('mediaPlayerSkipToNext', 'ColorIconFillDefault')
export const MediaPlayerSkipToPreviousIcon = themedIcon('mediaPlayerSkipToPrevious', 'ColorIconFillDefault')
export const MediaPlayerJumpBackwardIcon = themedIcon('mediaPlayerJumpBackward_15', 'ColorIconFillDefault')
export const MediaPlayerJumpForwardIcon = themedIcon('mediaPlayerJumpForward_15', 'ColorIconFillDefault')

// Settings
export const GeolocationPermittedIcon = themedIcon('geoPermitted', 'ColorBrandPrimaryDefault')
export const GeolocationDeniedIcon = themedIcon('geoDenied', 'ColorBrandPrimaryDefault')
