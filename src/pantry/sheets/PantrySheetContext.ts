import { createContext } from 'react'
import { FlatList, ScrollView } from 'react-native'
import { SheetFlatList, SheetScrollView, SheetTextInput } from '../../frame/controls/SheetParts'
import { ThemedTextInput } from '../../frame/controls/ThemedTextInput'

/** The pantry's forms stand on screens and in sheets, which have scrolling parts and text fields of their own. */
const onScreen = { inSheet: false, Scroll: ScrollView, List: FlatList, Input: ThemedTextInput }

export const insideSheet = {
  inSheet: true,
  Scroll: SheetScrollView,
  List: SheetFlatList,
  Input: SheetTextInput,
}

export const PantrySheetContext = createContext<typeof onScreen | typeof insideSheet>(onScreen)
