import type {Ref} from 'react'
import {type FlatList, View} from 'react-native'

import type {ManifestSection} from '#/catalogue/formats/sections'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'
import type {ProgressBarType} from '#/core/config/groups/reader'
import {CategorySections} from '#/reader/progress/CategorySections'
import {ReplicaViewerProgressBar} from '#/reader/progress/ReplicaViewerProgressBar'
import {StepProgressBar} from '#/reader/progress/StepProgressBar'
import {HeaderWrapWithBottomSeparator} from '#/ui/layout/wraps'
import {makeStyles} from '#/ui/theme/make-styles'

interface Props {
  publicationIdentifier: PublicationIdentifier
  sections: ManifestSection[]
  currentSection: number
  onSelectSection: (name: string, index: number) => void
  tabBarRef: Ref<FlatList<string>>
  readingProgress: number
  progressBar?: ProgressBarType
}

/** The sections and the reading progress above the pages. */
export function ReaderTopBar({publicationIdentifier, sections, currentSection, onSelectSection, tabBarRef, ...props}: Props) {
  const styles = useStyles()
  const {categorySections} = config.reader
  const {progressBar = config.reader.progressBar} = props
  return (
    <>
      <HeaderWrapWithBottomSeparator>
        {categorySections.showSlider && (
          <View style={styles.sections}>
            <CategorySections ref={tabBarRef} sections={sections} currentIndex={currentSection} onSelect={onSelectSection} />
          </View>
        )}
      </HeaderWrapWithBottomSeparator>
      <View style={styles.progress}>
        {progressBar === 'continuous' && (
          <ReplicaViewerProgressBar readingProgress={props.readingProgress} publicationIdentifier={publicationIdentifier} />
        )}
        {progressBar === 'stepper' && <StepProgressBar steps={sections.length} activeStep={currentSection} />}
      </View>
    </>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  sections: {backgroundColor: tokens.ColorBackgroundLayer1},
  progress: {elevation: 2},
}))
