import {useState} from 'react'

import {HorizontalSwiper} from '#/ui/swiper/HorizontalSwiper'
import {DefaultText} from '#/ui/text/DefaultText'

import {GallerySection} from './GallerySection'

const sections = [
  'Front page',
  'Home news',
  'World',
  'Business',
  'Comment',
  'Culture',
  'Science',
  'Travel',
  'Obituaries',
  'Sport',
]

export function SwiperGallery() {
  const [active, setActive] = useState(5)
  const [chosen, setChosen] = useState('none')
  const choose = (text: string, index: number) => {
    setActive(index)
    setChosen(`${text} ${index}`)
  }
  return (
    <GallerySection title="Strips of tabs">
      <DefaultText text={`Last tab pressed: ${chosen}`} />
      <HorizontalSwiper
        data={sections}
        activeIndex={active}
        onSelect={choose}
        renderType="bold"
        hasHorizontalPadding
        initialNumToRender={sections.length}
      />
      <HorizontalSwiper data={sections} activeIndex={active} onSelect={choose} renderType="pill" hasHorizontalPadding />
      <HorizontalSwiper data={sections.slice(0, 3)} activeIndex={active % 3} onSelect={choose} renderType="underline" center />
    </GallerySection>
  )
}
