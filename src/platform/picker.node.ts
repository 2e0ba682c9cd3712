/*
 * Answers picks with what a test has put on the phone, whatever the options or opening time.
 */
import type { PickOptions, PickResult } from './picker'
import { phone } from './testPhone.node'

export type { PickOptions, PickResult }

export const pickPictures = async (_options: PickOptions): Promise<PickResult> => phone.pick
export const interruptedPick = async (_openedAt: number): Promise<PickResult> => phone.interruptedPick
