import { expect, test } from 'vitest'
import { openApp } from './app'

const PICTURES = ['assets/icon.png', 'assets/icon-bowl.png']

test('a message to support with pictures is answered on the page for it, and the answer read', async () => {
  const { page, button, server, expectErrors } = await openApp({ language: 'en', path: '/profile-settings' })
  expectErrors(/api\/support\/feedback/)
  const message = page.getByRole('textbox', { name: /^What went wrong/ })
  const answer = (name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click()

  await page.getByRole('button', { name: 'Help & Feedback' }).click()
  await page.getByText('No feedback yet').waitFor()
  await button('Send feedback').click()
  await page.getByText('Please enter your feedback first.').waitFor()
  await answer('Confirm')

  await message.fill('The timer is silent.\n<b>Always</b>')
  page.once('filechooser', chooser => chooser.setFiles(PICTURES))
  await button('Add images').click()
  await expect.poll(() => button('Delete: Image').count()).toBe(2)

  // Neither the way back nor a back end in trouble costs what was written.
  await button('Back').click()
  await page.getByText('Discard this feedback?').waitFor()
  await answer('Cancel')
  server.fail('POST /api/support/feedback', { status: 503 })
  await button('Send feedback').click()
  await page.getByText('Failed to submit feedback.').waitFor()
  await answer('OK')

  server.fail('POST /api/support/feedback/*/images', { status: 413 })
  await button('Send feedback').click()
  await page.getByText('the images did not arrive').waitFor()
  expect(await message.inputValue()).toBe('')
  const arrival = page.waitForResponse('**/images')
  await answer('Send again')
  expect((await arrival).status()).toBe(200)
  await page.getByText('Waiting for a reply').waitFor()

  const desk = await page.context().newPage()
  await desk.goto(server.answerPage)
  await desk.getByText('<b>Always</b>').waitFor()
  expect(await desk.getByRole('img', { name: 'Picture' }).count()).toBe(2)
  await desk.getByLabel('Reply').fill('Thank you!')
  await desk.getByLabel('Solution').fill('Turn up the volume.')
  await desk.getByRole('button', { name: 'Send' }).click()
  await desk.getByText('Answered').waitFor()

  // What could not be read doesn't look like nothing.
  server.fail('GET /api/support/feedback/me', { status: 500 })
  await page.reload()
  const retry = page.getByRole('button', { name: 'Load failed. Tap to retry.' })
  await retry.waitFor()
  expect(await page.getByText('No feedback yet').count()).toBe(0)
  await retry.click()
  await page.getByText('Turn up the volume.').waitFor()
  await page.getByText('Thank you!').waitFor()
})
