import {useState} from 'react'
import {View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {ExternalLinkIcon} from '#/ui/icons/icons'
import {List} from '#/ui/list/List'
import {ListButton} from '#/ui/list/ListButton'
import {ListImage} from '#/ui/list/ListImage'
import {ListItem} from '#/ui/list/ListItem'
import {ListItemLargeText} from '#/ui/list/ListItemLargeText'
import {ListItemLargeWithValue} from '#/ui/list/ListItemLargeWithValue'
import {ListItemList} from '#/ui/list/ListItemList'
import {ListItemColorType} from '#/ui/list/row-position'
import {DefaultText} from '#/ui/text/DefaultText'
import {ProgressBar} from '#/ui/widgets/ProgressBar'

import {GallerySection} from './GallerySection'

const type = isTablet() ? 'list' : undefined

export function RowGallery() {
  const [pressed, setPressed] = useState('none')
  const createPressHandler = (name: string) => () => setPressed(name)
  return (
    <GallerySection title="List rows">
      <DefaultText text={`Last row pressed: ${pressed}`} />
      <List
        scrollEnabled={false}
        data={[
          <ListItem key="plain" label="A label and its value" value="12 editions" />,
          <ListItem key="row" label="Pressed as a whole" value="›" onPress={createPressHandler('row')} />,
          <ListItem
            key="parts"
            label="Label"
            onLabelPress={createPressHandler('label')}
            value="Value"
            onValuePress={createPressHandler('value')}
          />,
          <ListItem
            key="centre"
            label="With something below"
            value="40 %"
            centerComponent={<ProgressBar aria-label="Progress" progress={0.4} isRounded style={{marginVertical: 16}} />}
          />,
          <ListItem
            key="delete"
            label="Delete all editions"
            colorType={ListItemColorType.delete}
            onPress={createPressHandler('delete')}
          />,
          <ListItem
            key="off"
            label="Delete, disabled"
            colorType={ListItemColorType.delete}
            onPress={createPressHandler('never')}
            disabled
          />,
          <ListItem
            key="inverted"
            label="Inverted"
            colorType={ListItemColorType.inverted}
            onPress={createPressHandler('inverted')}
          />,
        ]}
      />
      <List scrollEnabled={false} data={[<ListItem key="only" label="The only row of its list" />]} />
      <View>
        <ListItemList
          items={[
            {
              title: 'A section',
              items: [
                <ListItemLargeText
                  key="text"
                  type={type}
                  title="Reading without a connection"
                  text="Editions stay on this device until you delete them. New ones arrive overnight while the device is charging."
                />,
                <ListItemLargeWithValue
                  key="free"
                  type={type}
                  onPress={createPressHandler('link')}
                  leftComponent={() => <DefaultText text="Two free parts, the left one at most seventy per cent wide" />}
                  rightComponent={() => <ExternalLinkIcon />}
                />,
              ],
            },
            {
              title: 'Another section',
              items: [
                <ListImage key="image" type={type} imgPath="cardList1ContentViewModalImage.png" />,
                <ListButton key="button" type={type} title="Button row" onPress={createPressHandler('button')} />,
              ],
            },
          ]}
        />
      </View>
    </GallerySection>
  )
}
