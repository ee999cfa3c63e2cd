import {useState} from 'react'

import {ReaderFormatPhoneOptimised, ReaderFormatPhonePrint} from '#/ui/icons/icons'
import {List} from '#/ui/list/List'
import {ListItemPicker} from '#/ui/list/ListItemPicker'
import {ListItemRadioButtonsWithImage} from '#/ui/list/ListItemRadioButtonsWithImage'
import {ListItemTextPicker} from '#/ui/list/ListItemTextPicker'
import {SelectionList} from '#/ui/list/SelectionList'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {DefaultText} from '#/ui/text/DefaultText'

import {GallerySection} from './GallerySection'

const regions = ['North', 'Midlands', 'South coast'].map(value => ({key: value, value}))
const formats = [
  {id: 'print', title: 'Printed page', icon: <ReaderFormatPhonePrint />},
  {id: 'optimised', title: 'Made for phones', icon: <ReaderFormatPhoneOptimised />},
]

export function PickerGallery() {
  const [count, setCount] = useState(7)
  const [environment, setEnvironment] = useState('production')
  const [region, setRegion] = useState(1)
  const [format, setFormat] = useState<string | number>('print')
  return (
    <GallerySection title="Pickers">
      <DefaultText testID="Gallery-Picked" text={JSON.stringify({count, environment, region, format})} />
      <List
        scrollEnabled={false}
        data={[
          <ListItemPicker
            key="count"
            label="Editions to keep"
            values={[3, 7, 14]}
            selectedValue={count}
            onValueChange={setCount}
          />,
          <ListItemTextPicker
            key="environment"
            label="Environment"
            values={['production', 'staging']}
            selectedValue={environment}
            onValueChange={setEnvironment}
            width={140}
          />,
        ]}
      />
      <ListItemRadioButtonsWithImage
        type="rounded"
        description="How do you want to read?"
        descriptionAlignment="center"
        activeOpacity={1}
        buttons={formats.map(entry => ({
          ...entry,
          isSelected: entry.id === format,
          onPress: setFormat,
          testId: `Gallery-Format-${entry.id}`,
        }))}
      />
      <SettingsSection title="Region" addBottomPadding={false}>
        <SelectionList
          aria-label="Region"
          testID="Gallery-Region"
          items={regions}
          selectedIndex={region}
          onValueChanged={setRegion}
          containerOptions={{useHorizontalPadding: false}}
        />
      </SettingsSection>
    </GallerySection>
  )
}
