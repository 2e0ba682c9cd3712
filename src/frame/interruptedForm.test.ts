/*
 * Plays through a pick that ends normally, one cut off by the end of the app, and one found too
 * late.
 */
import { expect, test } from 'vitest'
import { passTime } from '../platform/clock.node'
import { phone } from '../platform/testPhone.node'
import { findInterruptedForm, pickOverForm, takeInterruptedForm } from './interruptedForm'

const address = '/(modals)/AddRecipe'
const form = { address, holds: { name: 'Pie' } }
const HOUR_MS = 3_600_000

test('a form comes back once after the app has ended behind its picker, unless that was long ago', async () => {
  await pickOverForm(form, { from: 'camera' })
  expect(await findInterruptedForm()).toBe(undefined)

  // A pick that never settles leaves the form in storage, since the removal in pickOverForm's
  // finally doesn't run.
  phone.pick = new Promise(() => {})
  phone.interruptedPick = { status: 'picked', uris: ['file:///pie.jpg'] }
  void pickOverForm(form, { from: 'camera' })
  passTime(HOUR_MS)
  expect(await findInterruptedForm()).toBe(address)
  expect(takeInterruptedForm('/(tabs)/record')).toBe(undefined)
  expect(takeInterruptedForm(address)).toEqual({ ...form, picked: phone.interruptedPick })
  expect([takeInterruptedForm(address), await findInterruptedForm()]).toEqual([undefined, undefined])

  void pickOverForm(form, { from: 'camera' })
  // 30 hours exceed the 24 for which a form is kept. The entry is removed before its age is
  // checked, so storage ends up empty here too.
  passTime(30 * HOUR_MS)
  expect([await findInterruptedForm(), takeInterruptedForm(address)]).toEqual([undefined, undefined])
  expect(phone.values.size).toBe(0)
})
