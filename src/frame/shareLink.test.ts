import { expect, test, vi } from 'vitest'
import { shareText } from '../platform/shareFile'
import { showToast } from '../platform/toast'
import { takeOverAlerts } from './alerts'
import { shareLink } from './shareLink'

vi.mock('../platform/shareFile', () => ({ shareText: vi.fn(async () => 'copied') }))
vi.mock('../platform/toast')

test.each([
  ['http://localhost:8420/invite/1', true],
  ['http://127.0.0.1:8420/invite/1', true],
  ['http://[::1]:8420/invite/1', true],
  ['http://192.168.1.20:8420/invite/1', false],
  ['https://kitchen.example/invite/localhost', false],
])('before %s is shared, its sender hears that it opens nowhere else: %s', async (link, isTold) => {
  const told: (string | undefined)[] = []
  const stopListening = takeOverAlerts(({ message, buttons }) => {
    expect(shareText).not.toHaveBeenCalled()
    told.push(message)
    buttons[0]?.onPress?.()
  })
  await shareLink(link, { text: link, title: 'Dinner', copied: 'invite.linkCopied' })
  stopListening()
  expect(told).toEqual(isTold ? [expect.stringContaining('QUORVEL_ADDRESS')] : [])
  expect(showToast).toHaveBeenCalledWith(expect.stringMatching(isTold ? /链接已复制$/ : /发给好友/))
  vi.clearAllMocks()
})
