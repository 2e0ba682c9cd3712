import { TabSwitch } from '../../frame/controls/TabSwitch'
import { useLanguage } from '../../frame/LanguageProvider'

export type PageTab = 'recipe' | 'records'

/** The recipe itself, or how it went each time. */
export function PageTabs({ tab, onChoose }: { tab: PageTab; onChoose: (tab: PageTab) => void }) {
  const { t } = useLanguage()
  const tabs = [
    { tab: 'recipe', label: t('recipes.recipeTab') },
    { tab: 'records', label: t('recipes.cookingRecordsTab') },
  ] as const
  return <TabSwitch tabs={tabs} shown={tab} onChoose={onChoose} />
}
