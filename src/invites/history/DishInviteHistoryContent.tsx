import { ActivityIndicator, FlatList, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { NothingHere } from '../../frame/controls/NothingHere'
import { SheetFlatList } from '../../frame/controls/SheetParts'
import { SOFT_EDGE } from '../../frame/controls/SoftEdge'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { InviteFrame, type InvitePresentation } from '../InviteFrame'
import { InvitesUnreadable } from '../InvitesUnreadable'
import { InviteCard } from './InviteCard'
import { useInviteHistory } from './useInviteHistory'

interface DishInviteHistoryContentProps {
  presentation?: InvitePresentation
  /** Not while another screen lies over it. */
  isShown?: boolean
  onClose: () => void
  onOpenResults: (inviteId: string) => void
  /** An invite was deleted. */
  onInviteChanged?: () => void
}

/** All invites of the cook, each a way to its results. */
export function DishInviteHistoryContent({
  presentation = 'page',
  isShown = true,
  onClose,
  onOpenResults,
  onInviteChanged = () => {},
}: DishInviteHistoryContentProps) {
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  const insets = useSafeAreaInsets()
  const history = useInviteHistory(isShown, onInviteChanged)
  const { invites, failure, isRefreshing, deletingId } = history
  const isPage = presentation === 'page'
  const List = isPage ? FlatList : SheetFlatList

  function content() {
    if (!invites && failure) {
      return (
        <InvitesUnreadable
          title="invite.historyFailed"
          reason={failure}
          onRetry={() => void history.load()}
        />
      )
    }
    if (!invites) return <ActivityIndicator size="large" color={primary} style={styles.loading} />
    return (
      <List
        data={invites}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <InviteCard
            invite={item}
            onSheet={!isPage}
            isBeingDeleted={item.id === deletingId}
            onPress={() => onOpenResults(item.id)}
            onDelete={() => void history.removeItem(item.id)}
          />
        )}
        ListEmptyComponent={
          <NothingHere
            icon="how-to-vote"
            drawing="bowl"
            title={t('invite.historyEmpty')}
            hint={t('invite.historyEmptyHint')}
          />
        }
        refreshing={isRefreshing}
        onRefresh={() => void history.load(true)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.list, { paddingBottom: insets.bottom + 24 }]}
      />
    )
  }

  return (
    <InviteFrame
      presentation={presentation}
      title={t('invite.historyTitle')}
      onBack={isPage ? onClose : undefined}
    >
      {content()}
    </InviteFrame>
  )
}

const styles = StyleSheet.create({
  loading: { flex: 1, paddingBottom: 120 },
  list: { flexGrow: 1, gap: 12, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
})
