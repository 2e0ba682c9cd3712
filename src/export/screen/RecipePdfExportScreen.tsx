/*
 * Chooses what the user sees of the export: waiting, an empty or unreadable library, the options
 * for a start, the job on its way, or its files. The job and the wish for a new export come from
 * useRecipePdfExport, which is called once in Content and handed down, so the views work on the
 * same state. The screen stands alone with a title bar, or embedded in a sheet that may bring its
 * own scroller.
 */
import type { ComponentType, ReactNode } from 'react'
import { ActivityIndicator, ScrollView, type ScrollViewProps, StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { BackButton } from '../../frame/controls/BackButton'
import { ListUnreadable } from '../../frame/controls/ListUnreadable'
import { NothingHere } from '../../frame/controls/NothingHere'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useGoBack } from '../../frame/useGoBack'
import { FinishedFiles } from './FinishedFiles'
import { JobCard } from './JobCard'
import { StartOptions } from './StartOptions'
import { useRecipePdfExport } from './useRecipePdfExport'

interface RecipePdfExportScreenProps {
  /** In a sheet, which brings a title of its own. */
  embedded?: boolean
  /**
   * Takes the place of the plain ScrollView, and has to accept the three scrolling props that
   * Content sets.
   */
  scrollComponent?: ComponentType<ScrollerProps>
}

type ScrollerProps = { children: ReactNode } & Pick<
  ScrollViewProps,
  'contentContainerStyle' | 'keyboardShouldPersistTaps' | 'showsVerticalScrollIndicator'
>

/**
 * Defined outside the components so that its identity stays the same. Made anew at each render, it
 * would remount everything it holds and lose the scroll position.
 */
const ScreenScroller = (props: ScrollerProps) => <ScrollView {...props} />

/** Makes PDF cookbooks of the whole library, and hands them out. */
export function RecipePdfExportScreen({ embedded = false, scrollComponent }: RecipePdfExportScreenProps) {
  const content = <Content embedded={embedded} scrollComponent={scrollComponent} />
  return embedded ? content : <WholeScreen>{content}</WholeScreen>
}

function WholeScreen({ children }: { children: ReactNode }) {
  const { t } = useLanguage()
  const { background } = useThemeColors()

  const goBack = useGoBack('/(tabs)')

  return (
    <SafeAreaView edges={['top', 'bottom']} style={[styles.screen, { backgroundColor: background }]}>
      <TitleBar title={t('recipePdf.title')} left={<BackButton onPress={goBack} />} />
      <SoftEdge />
      {children}
    </SafeAreaView>
  )
}

/**
 * Passing undefined as scrollComponent picks the default, so the caller can hand its optional prop
 * straight through.
 */
function Content({
  embedded = false,
  scrollComponent: Scroller = ScreenScroller,
}: RecipePdfExportScreenProps) {
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  const { recipes, isLoading, failures, refreshAll } = useDatabase()
  const pdfExport = useRecipePdfExport()
  const { job, wantsNewExport } = pdfExport

  function content() {
    // An undefined job isn't known yet, unlike an empty value, which means there is none and leads
    // to the options. An empty library is believed only when loading has ended.
    if (job === undefined || (recipes.length === 0 && isLoading)) {
      return <ActivityIndicator color={primary} style={styles.waiting} />
    }
    // An export goes on without its recipes, and its files outlive them.
    const isOfUse = job && job.status !== 'failed' && !wantsNewExport
    // Without recipes only a job that hasn't failed is still worth showing, and not if a new
    // export is wanted, since that would need recipes. An unreadable list gets a retry instead of
    // the claim that the library is empty.
    if (recipes.length === 0 && !isOfUse) {
      if (failures.recipes) return <ListUnreadable onRetry={refreshAll} />
      return (
        <NothingHere
          icon="menu-book"
          drawing="book"
          title={t('recipePdf.emptyTitle')}
          hint={t('recipePdf.emptyBody')}
        />
      )
    }
    // A queued or running job keeps its card even if a new export is wanted. With recipes at hand
    // and that wish set, "running" gives JobCard, while "failed", "cancelled" and "completed" give
    // StartOptions.
    const isUnderWay = job?.status === 'queued' || job?.status === 'running'
    if (!job || (wantsNewExport && !isUnderWay)) {
      return <StartOptions pdfExport={pdfExport} recipeCount={recipes.length} onSheet={embedded} />
    }
    // Both views take the same props, so only the component differs. A completed job never reaches
    // JobCard.
    const JobView = job.status === 'completed' ? FinishedFiles : JobCard
    return <JobView pdfExport={pdfExport} job={job} onSheet={embedded} />
  }

  return (
    <Scroller
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
    >
      {content()}
    </Scroller>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, gap: 16, paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 32 },
  waiting: { margin: 24 },
})
