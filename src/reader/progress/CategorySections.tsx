import type {Ref} from 'react'
import type {FlatList} from 'react-native'

import type {ManifestSection} from '#/catalogue/formats/sections'
import {config} from '#/core/config/config'
import {HorizontalSwiper} from '#/ui/swiper/HorizontalSwiper'

interface Props {
  sections: ManifestSection[]
  /** With -1, no section is highlighted. */
  currentIndex: number
  onSelect: (name: string, index: number) => void
  ref?: Ref<FlatList<string>>
}

/** The tab bar with the sections of an edition. Hidden if the edition has only one section. */
export function CategorySections({sections, currentIndex, onSelect, ref}: Props) {
  const {sliderType, sliderHorizontalPadding} = config.reader.categorySections
  if (sections.length < 2) return null
  return (
    <HorizontalSwiper
      ref={ref}
      data={sections.map(({name}) => name)}
      initialNumToRender={sections.length}
      activeIndex={currentIndex}
      onSelect={onSelect}
      renderType={sliderType}
      hasHorizontalPadding={sliderHorizontalPadding}
    />
  )
}
