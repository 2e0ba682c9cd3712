import { ActivityIndicator, StyleSheet } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../data/DatabaseProvider'
import { FloatingAddButton } from '../frame/controls/FloatingAddButton'
import { IconButton } from '../frame/controls/IconButton'
import { ListUnreadable } from '../frame/controls/ListUnreadable'
import { SoftEdge } from '../frame/controls/SoftEdge'
import { TabScreen } from '../frame/controls/TabScreen'
import { useLanguage } from '../frame/LanguageProvider'
import { useTabHapticFeedback } from '../frame/tabMotion'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { InviteHistorySheet } from '../invites/history/InviteHistorySheet'
import { FormScrollView } from '../platform/keyboard'
import { SwipeSurface } from '../platform/SwipeSurface'
import { isTyping } from '../platform/typing'
import { DishInviteStatusCapsule } from './invites/DishInviteStatusCapsule'
import { useDishInviteEntry } from './invites/useDishInviteEntry'
import { getWeekTitle } from './planWeeks'
import { PlanShoppingSection } from './shopping/PlanShoppingSection'
import { MealPlanningModal } from './suggestion/MealPlanningModal'
import { useAiPlanningEntry } from './suggestion/useAiPlanningEntry'
import { EmptyWeek } from './week/EmptyWeek'
import { SubTabSwitch } from './week/SubTabSwitch'
import { turnsSubTab } from './week/subTabs'
import { usePlanTab, type WeekRequest } from './week/usePlanTab'
import { useWeekShopping } from './week/useWeekShopping'
import { WeekDays } from './week/WeekDays'
import { WeekHeader } from './week/WeekHeader'
import { WeekPicker } from './week/WeekPicker'

/** The third tab: a week of plans and its shopping list. */
export function PlanPage(request: WeekRequest) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { plans, shoppingItems, isLoading, failures, refreshAll } = useDatabase()
  const tab = usePlanTab(request)
  const { today, week, weekOffset, subTab } = tab
  const aiPlanning = useAiPlanningEntry()
  const invites = useDishInviteEntry(week, weekOffset, today)
  const syncWeekShopping = useWeekShopping(week, weekOffset)
  useTabHapticFeedback('plan')

  function content() {
    if (isLoading) return <ActivityIndicator size="large" color={colors.primary} style={styles.loading} />
    if (subTab === 'shopping') {
      if (failures.shoppingItems && shoppingItems.length === 0) return <ListUnreadable onRetry={refreshAll} />
      return (
        // The last button can be scrolled clear of the add button.
        <FormScrollView contentContainerStyle={{ paddingTop: 12, paddingBottom: insets.bottom + 120 }}>
          <PlanShoppingSection
            embeddedInTab
            weekKey={week.key}
            currentWeekPlanIds={week.plans.map(plan => plan.id)}
            onSwipeBackToWeek={() => tab.switchSubTab('week', 'swipe')}
            onFill={week.plans.length > 0 ? syncWeekShopping : undefined}
          />
        </FormScrollView>
      )
    }
    if (failures.plans && plans.length === 0) return <ListUnreadable onRetry={refreshAll} />
    if (week.plans.length === 0) {
      return <EmptyWeek aiPlanning={aiPlanning} onInvite={() => invites.handleOpenDishInvite('empty')} />
    }
    // Each week opens anew, however far the one before it was scrolled.
    return (
      <WeekDays
        key={week.key}
        week={week}
        weekOffset={weekOffset}
        today={today}
        onOpenDay={tab.openDay}
        onSyncShopping={syncWeekShopping}
      />
    )
  }

  return (
    <TabScreen>
      <WeekHeader
        title={getWeekTitle(weekOffset, today, t)}
        onTurn={tab.turnWeek}
        onPressTitle={tab.openWeekPicker}
        left={
          aiPlanning.isOffered && (
            <IconButton
              icon="auto-awesome"
              label={t('plan.aiPlanButton')}
              color={colors.primary}
              onPress={() => aiPlanning.open('header')}
            />
          )
        }
        right={
          <IconButton
            icon="send"
            label={t('plan.inviteDishPick')}
            color={colors.primary}
            onPress={() => invites.handleOpenDishInvite('header')}
            style={styles.upwards}
          />
        }
      />
      <DishInviteStatusCapsule count={invites.collectingCount} onPress={invites.showDishInviteHistory} />
      <SubTabSwitch active={subTab} onSwitch={tab.switchSubTab} />
      <SwipeSurface
        enabled
        towards={subTab === 'week' ? 'left' : 'right'}
        onSwipe={swipe => {
          if (turnsSubTab(swipe) && !isTyping())
            tab.switchSubTab(subTab === 'week' ? 'shopping' : 'week', 'swipe')
        }}
      >
        <Animated.View key={subTab} style={[styles.body, comingFrom(tab.from)]}>
          <SoftEdge />
          {content()}
        </Animated.View>
      </SwipeSurface>
      <FloatingAddButton accessibilityLabel={t('plan.addTitle')} onPress={tab.planDay} />
      <WeekPicker
        visible={tab.isPickingWeek}
        today={today}
        offset={weekOffset}
        onChoose={tab.chooseWeek}
        onClose={tab.closeWeekPicker}
      />
      <MealPlanningModal
        visible={aiPlanning.isOpen}
        onClose={aiPlanning.close}
        onApplied={tab.showWeekOf}
        currentWeekDates={week.dates}
      />
      <InviteHistorySheet
        visible={invites.isHistoryOpen}
        onClose={invites.hideDishInviteHistory}
        onInviteChanged={invites.onInviteChanged}
        onViewPlan={date => {
          invites.hideDishInviteHistory()
          tab.showWeekOf(date)
        }}
      />
    </TabScreen>
  )
}

const comingFrom = (side: 1 | -1) => ({
  animationName: {
    from: { opacity: 0.7, transform: [{ translateX: 28 * side }] },
    to: { opacity: 1, transform: [{ translateX: 0 }] },
  },
  animationDuration: 240,
  animationTimingFunction: cubicBezier(0.215, 0.61, 0.355, 1),
})

const styles = StyleSheet.create({
  body: { flex: 1 },
  upwards: { transform: [{ rotate: '-45deg' }] },
  loading: { flex: 1, paddingBottom: 140 },
})
