import { expect, test } from 'vitest'
import { openApp } from './app'

const EMAIL = 'ann@kitchen.example'

test('a person signs in with the code from the e-mail and stays signed in', async () => {
  const { page, server, reload, expectErrors } = await openApp({ language: 'zh', path: '/login' })
  expectErrors(/verify-code/)
  const askForCode = async () => {
    await page.getByPlaceholder('请输入邮箱地址').fill(` ${EMAIL.toUpperCase()} `)
    await page.getByRole('button', { name: '继续' }).click()
    await page.getByText('秒后可重新发送').waitFor()
    return server.lastCode(EMAIL)
  }
  const enter = async (code: string) => {
    await page.getByPlaceholder('输入 6 位验证码').fill(code)
    await page.getByRole('button', { name: '登录' }).click()
  }
  const closeAlert = async (message: string) => {
    await page.getByText(message).waitFor()
    await page.getByRole('button', { name: '确定' }).click()
  }

  const code = await askForCode()
  await enter(code === '000000' ? '111111' : '000000')
  await closeAlert('验证码不正确')
  server.passTime(11 * 60_000)
  await enter(code)
  await closeAlert('验证码已失效，请重新获取')

  await page.getByRole('button', { name: '返回' }).click()
  await page.goto(`${server.address}/login`)
  await enter(await askForCode())
  await page.getByRole('tab', { name: '计划' }).waitFor()

  const signedInUser = page.waitForResponse('**/api/auth/me')
  await reload()
  expect(await (await signedInUser).json()).toMatchObject({ user: { email: EMAIL } })
})
