import { expect, test } from 'vitest'
import { markCloudBackupSettingsChanged } from '../../data/database'
import { insertRecipe } from '../../data/recipeRows'
import { testRecipe } from '../../domain/testRecipes'
import { phone } from '../../platform/testPhone.node'
import { captureCurrentCloudBackupSnapshot } from './captureSnapshot'

test('the data is that of one revision', async () => {
  phone.values.set('app_theme_style', 'handdrawn')
  await insertRecipe(testRecipe('面'))
  const first = captureCurrentCloudBackupSnapshot('en', 'dark')
  await insertRecipe(testRecipe('饭'))
  const { revision, snapshot } = await first
  const names = snapshot.recipes.map(({ name }) => name)
  expect([revision, names]).toEqual([2, ['饭', '面']])
  expect(snapshot.appSettings).toMatchObject({ language: 'en', theme: 'dark', themeStyle: 'handdrawn' })
})

test('data that never rests is not backed up halfway', async () => {
  let captured = false
  const capture = captureCurrentCloudBackupSnapshot('en', 'dark').finally(() => {
    captured = true
  })
  capture.catch(() => {})
  while (!captured) await markCloudBackupSettingsChanged()
  await expect(capture).rejects.toThrow('CLOUD_BACKUP_SNAPSHOT_CHANGED')
})
