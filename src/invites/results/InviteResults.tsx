/*
 * Draws one invite's results as a single scrolling list: summary and refresh button at its head,
 * ranked dishes as rows, guests' notes and the remaining actions at its foot, with the main button
 * fixed below it. It keeps no state of its own: the selection and the busy flags come from
 * `results`, and presses go back there. Before the confirmation the main button confirms the
 * selection; afterwards it writes the confirmed menu into the plan again.
 */
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { IconButton } from '../../frame/controls/IconButton'
import { MainButton } from '../../frame/controls/MainButton'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SheetFlatList } from '../../frame/controls/SheetParts'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { DishInvite, DishInviteCandidate } from '../dishInvite'
import { mealInLanguage } from '../inviteInLanguage'
import { isComplete } from '../inviteLines'
import { GuestNotes } from './GuestNotes'
import { InviteSummary } from './InviteSummary'
import { rankDishes } from './menuChoice'
import { RankingCard } from './RankingCard'
import type { InviteResultsView } from './useInviteResults'

interface InviteResultsProps {
  results: InviteResultsView
  /**
   * Must be loaded already: the desk's own `invite` is null until a first load succeeds.
   */
  invite: DishInvite
  /**
   * Picks the list component, is passed on to the cards, and sets the room under the main button.
   */
  onSheet: boolean
}

/** A meal's name, or a dish with its place in that meal. */
type Row = { meal: string } | { dish: DishInviteCandidate; place: number }

/** The dishes that somebody wants, of which the cook makes a menu. */
export function InviteResults({ results, invite, onSheet }: InviteResultsProps) {
  const { t } = useLanguage()
  const { icon } = useThemeColors()
  // The list's padding takes the bottom inset in both settings, the button's margin only off the
  // sheet: an inset of 34 gives the button 46 there and 12 on the sheet.
  const insets = useSafeAreaInsets()
  const { recipes } = useDatabase()
  const { selection, isLoading, isConfirming, isStopping } = results
  // Lets each row look up its recipe by id without searching all recipes again.
  const library = new Map(recipes.map(recipe => [recipe.id, recipe]))
  /** The phone's own picture, unless the id means another dish here: each phone numbers its recipes by itself. */
  const pictureOf = ({ source_recipe_id, name, image_url }: DishInviteCandidate) => {
    const recipe = library.get(source_recipe_id)
    // A recipe that is missing, has another name or has a blank picture makes the left side falsy,
    // and the invite's own picture is taken. If id 7 is soup here but noodles in the invite, the
    // noodles don't get the soup's picture.
    return (recipe?.name.trim() === name.trim() && recipe.image?.trim()) || image_url.trim()
  }
  const isConfirmed = invite.status === 'confirmed'
  const meals = rankDishes(invite)
  // The list needs flat data, so headings and dishes share one array. A heading appears when the
  // invite has several meals and this one has dishes; a meal without dishes leaves no row. Places
  // start again at 1 in each meal: two dishes for lunch and one for dinner give heading, 1, 2,
  // heading, 1. Rows are keyed by their position here, so a new ranking puts other dishes into the
  // same cards.
  const rows = meals.flatMap(({ label, dishes }): Row[] => [
    ...(meals.length > 1 && dishes.length > 0 ? [{ meal: mealInLanguage(t, label) }] : []),
    ...dishes.map((dish, index) => ({ dish, place: index + 1 })),
  ])
  // Both are fixed components, so a new render keeps the mounted list and its scroll position.
  // Props given below have to suit either one.
  const List = onSheet ? SheetFlatList : FlatList

  return (
    <>
      <List
        data={rows}
        keyExtractor={(_, place) => String(place)}
        renderItem={({ item }) =>
          'meal' in item ? (
            <SectionHeading style={styles.meal}>{item.meal}</SectionHeading>
          ) : (
            <RankingCard
              {...item}
              picture={pictureOf(item.dish)}
              guestCount={invite.response_count}
              isChosen={selection.includes(item.dish.id)}
              isSettled={isConfirmed}
              onSheet={onSheet}
              onPress={() => results.toggleCandidate(item.dish.id)}
            />
          )
        }
        ListHeaderComponent={
          <View style={styles.head}>
            <InviteSummary invite={invite} chosenCount={selection.length} onSheet={onSheet} />
            <View style={styles.ranking}>
              <SectionHeading>{t('invite.ranking')}</SectionHeading>
              <IconButton
                icon="refresh"
                label={t('invite.refresh')}
                color={icon}
                isBusy={isLoading}
                disabled={isStopping}
                onPress={() => void results.load()}
              />
            </View>
          </View>
        }
        ListEmptyComponent={<NoVotes canCome={invite.status === 'collecting'} />}
        ListFooterComponent={
          <View style={styles.foot}>
            <GuestNotes responses={invite.responses ?? []} onSheet={onSheet} />
            <View style={styles.actions}>
              {invite.status === 'collecting' && !isComplete(invite) && (
                <TextButton
                  label={t('invite.stop')}
                  tone="textSecondary"
                  isBusy={isStopping}
                  onPress={() => void results.stopCollecting()}
                />
              )}
              <TextButton
                label={t('invite.deleteRecord')}
                tone="danger"
                onPress={() => void results.deleteRecord()}
              />
            </View>
          </View>
        }
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.list, { paddingBottom: insets.bottom + 24 }]}
      />
      {(isConfirmed || rows.length > 0) && (
        <>
          <SoftEdge onSheet={onSheet} atEnd />
          <MainButton
            label={t(isConfirmed ? 'invite.applyAgain' : 'invite.confirmDishes')}
            disabled={selection.length === 0 || isStopping}
            isBusy={isConfirming}
            onPress={isConfirmed ? results.applyConfirmedMenu : results.confirmSelection}
            style={[styles.button, { marginBottom: onSheet ? 12 : insets.bottom + 12 }]}
          />
        </>
      )}
    </>
  )
}

/**
 * Takes the place of the rows when no dish is ranked. The hint is for an invite that still
 * collects; once collecting has ended, the title stands alone.
 */
function NoVotes({ canCome }: { canCome: boolean }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.noVotes}>
      <ThemedText style={[styles.noVotesTitle, { color: colors.text }]}>{t('invite.noVotes')}</ThemedText>
      {canCome && (
        <ThemedText style={[styles.noVotesHint, { color: colors.textSecondary }]}>
          {t('invite.noVotesHint')}
        </ThemedText>
      )}
    </View>
  )
}

/**
 * `meal` and `foot` add their margin to the list's gap of 10, which sets a new meal further apart
 * than two dishes of the same meal.
 */
const styles = StyleSheet.create({
  list: { gap: 10, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
  head: { gap: 8 },
  ranking: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 8 },
  meal: { marginTop: 8 },
  foot: { gap: 12, marginTop: 8 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12 },
  button: { marginHorizontal: 16, marginTop: 4 },
  noVotes: { alignItems: 'center', gap: 4, paddingVertical: 32 },
  noVotesTitle: { fontSize: 16, lineHeight: 22, fontWeight: '600', textAlign: 'center' },
  noVotesHint: { maxWidth: 280, fontSize: 14, lineHeight: 20, textAlign: 'center' },
})
