import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { takeOverAlerts } from '../frame/alerts'
import { translators } from '../frame/texts'
import { passTime } from '../platform/clock.node'
import { createSignInForm } from './signInForm'

let alerts: [title: string, message?: string][] = []
let stopListening = () => {}
beforeEach(() => {
  alerts = []
  stopListening = takeOverAlerts(({ title, message }) => alerts.push([title, message]))
})
afterEach(() => stopListening())

function openForm() {
  const account = {
    sendCode: vi.fn(async (_email: string): Promise<number | undefined> => undefined),
    verifyCode: vi.fn(async () => ({ id: 'ann' })),
  }
  const form = createSignInForm(account)
  return { account, form, close: form.show() }
}

test('a code goes to the address in its plain form, and again after the countdown', async () => {
  const { account, form } = openForm()
  form.typeEmail('  Ann@Kitchen.Example ')
  await form.sendCode(translators.zh)
  expect(account.sendCode).toHaveBeenCalledExactlyOnceWith('ann@kitchen.example')
  expect(form.read()).toMatchObject({ step: 'code', email: 'ann@kitchen.example', busy: false, resendIn: 60 })
  passTime(59_000)
  expect(form.read().resendIn).toBe(1)
  passTime(5000)
  expect(form.read().resendIn).toBe(0)
  account.sendCode.mockResolvedValue(90)
  await form.sendCode(translators.zh)
  expect(form.read().resendIn).toBe(90)
})

test('a mistyped address is corrected, and the right one still takes the code that it got', async () => {
  const { account, form } = openForm()
  const send = async (email: string) => {
    form.typeEmail(email)
    expect(form.read().step).toBe('email')
    await form.sendCode(translators.zh)
    expect(form.read()).toMatchObject({ step: 'code', email })
  }
  await send('ann@kitchen.exampel')
  await send('ann@kitchen.example')
  await send('ann@kitchen.example')
  expect(account.sendCode.mock.calls).toEqual([['ann@kitchen.exampel'], ['ann@kitchen.example']])
})

const aPastedPage = `${'a@.'.repeat(9000)} ?`
test.each(['', 'ann', 'ann@kitchen', 'ann b@kitchen.example', aPastedPage])(
  '"%.30s" is no address',
  async email => {
    const { account, form } = openForm()
    form.typeEmail(email)
    await form.sendCode(translators.zh)
    expect(account.sendCode).not.toHaveBeenCalled()
    expect(alerts).toEqual([['邮箱格式不正确', '请输入有效的邮箱地址']])
  },
)

test('the code is what is left of the digits, and six of them', async () => {
  const { account, form } = openForm()
  form.typeCode('code: 12345')
  await form.verify(translators.zh, {})
  expect(account.verifyCode).not.toHaveBeenCalled()
  expect(alerts).toEqual([['验证码格式不正确', '请输入邮件中的六位验证码']])
  form.typeCode('code: 123 4567')
  const onAuthenticated = vi.fn()
  await form.verify(translators.zh, { onAuthenticated })
  expect(account.verifyCode).toHaveBeenCalledExactlyOnceWith('', '123456')
  expect(onAuthenticated).toHaveBeenCalledExactlyOnceWith({ id: 'ann' })
})

test('failures are told and leave the form ready for another try', async () => {
  const { account, form } = openForm()
  form.typeEmail('ann@kitchen.example')
  account.sendCode.mockRejectedValueOnce(new Error('服务器繁忙'))
  await form.sendCode(translators.zh)
  expect(form.read()).toMatchObject({ step: 'email', busy: false })
  form.typeCode('123456')
  account.verifyCode.mockRejectedValueOnce('no error object')
  await form.verify(translators.zh, {})
  expect(form.read().busy).toBe(false)
  expect(alerts).toEqual([
    ['发送失败', '服务器繁忙'],
    ['登录失败', '请稍后重试'],
  ])
})
