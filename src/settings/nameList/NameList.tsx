import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type Animated from 'react-native-reanimated'
import { useAnimatedRef } from 'react-native-reanimated'
import { Card } from '../../frame/controls/Card'
import { SheetScrollView } from '../../frame/controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { SortableRows } from '../../frame/controls/SortableRows'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { scrollOffsetOfRow } from './rowInSight'
import type { NamedRow, NameFields } from './useNameFields'

export interface NameListProps<Row extends NamedRow> {
  rows: Row[]
  fields: NameFields
  renderRow: (row: Row) => ReactNode
  onDragEnd: (moved: { data: Row[] }) => void
}

/** The rows on a card that scrolls. While they are edited they can be dragged, too. */
export function NameList<Row extends NamedRow>({ rows, fields, renderRow, onDragEnd }: NameListProps<Row>) {
  const { border } = useThemeColors()
  const { isEditing, focusedId } = fields
  const scroller = useAnimatedRef<Animated.ScrollView>()
  const [listHeight, setListHeight] = useState(0)
  const [rowsHeight, setRowsHeight] = useState(0)

  const showRow = useEffectEvent((id: string, listHeight: number) => {
    const index = rows.findIndex(row => row.id === id)
    if (index < 0) return
    scroller.current?.scrollTo({
      y: scrollOffsetOfRow({ index, count: rows.length, rowsHeight, listHeight }),
      animated: true,
    })
  })
  // Again when the keyboard has made the list lower.
  useEffect(() => {
    if (focusedId !== null) showRow(focusedId, listHeight)
  }, [focusedId, listHeight])

  // A new row comes last, where it may be out of sight.
  const shownCount = useRef(rows.length)
  const showNewRow = useEffectEvent(() => {
    if (rows.length > shownCount.current) scroller.current?.scrollToEnd({ animated: true })
    shownCount.current = rows.length
  })
  useEffect(() => {
    if (rowsHeight > 0) showNewRow()
  }, [rowsHeight])

  return (
    <View style={styles.place}>
      <SoftEdge onSheet />
      <SheetScrollView
        ref={scroller}
        onLayout={({ nativeEvent }) => setListHeight(nativeEvent.layout.height)}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={[styles.rows, focusedId !== null && styles.roomBelow]}
      >
        <Card
          onSheet
          style={styles.card}
          onLayout={({ nativeEvent }) => setRowsHeight(nativeEvent.layout.height)}
        >
          {isEditing ? (
            <SortableRows
              data={rows}
              renderItem={({ item }) => renderRow(item)}
              onDragEnd={onDragEnd}
              scrollableRef={scroller}
            />
          ) : (
            rows.map((row, index) => (
              <View key={row.id} style={index > 0 && [styles.divided, { borderColor: border }]}>
                {renderRow(row)}
              </View>
            ))
          )}
        </Card>
      </SheetScrollView>
      <SoftEdge onSheet atEnd />
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flexShrink: 1, marginVertical: -SOFT_EDGE },
  list: { flexGrow: 0, flexShrink: 1 },
  rows: { paddingVertical: SOFT_EDGE },
  // Even the last row can be scrolled clear of the keyboard.
  roomBelow: { paddingBottom: 96 },
  card: { padding: 0 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth },
})
