import type { CookRecord, MealSetting, Recipe } from '../../domain/records'
import { givenDishName } from '../recordLabels'
import { getUsualRecordMeal, listRecordMeals } from '../recordLists'
import { resolveRecordImageSourceUri } from '../recordPhotos'
import {
  buildCookRecordTimestamp,
  formatCookRecordDate,
  getCookRecordTime,
  hhmmFromStoredTime,
} from '../recordTimes'

export const RECORD_MOOD_OPTIONS = [
  ...['😀', '😋', '🤩', '🥰', '🙂', '😌', '😐'],
  ...['😔', '🥲', '😴', '😎', '🤤', '🥳', '😭'],
]

/** What the user enters about a cooked meal. */
export interface RecordForm {
  /** The record that is being changed; absent for a new one. */
  record?: CookRecord
  /** The recipe that a new record is about. */
  recipeId?: number
  /** YYYY-MM-DD */
  date: string
  /** HH:MM */
  time: string
  recipeName: string
  /** The id of the chosen meal; empty for the one that fits the time. */
  mealType: string
  photos: string[]
  /** The picture that a photo was made from, by photo. */
  photoSources: Record<string, string>
  mood: string
  note: string
}

export function startRecordForm(now: Date, day?: string, recipe?: Recipe): RecordForm {
  return {
    recipeId: recipe?.id,
    date: day || formatCookRecordDate(now),
    time: getCookRecordTime(now.toISOString()),
    recipeName: recipe?.name ?? '',
    mealType: '',
    photos: recipe?.image?.trim() ? [recipe.image] : [],
    photoSources: {},
    mood: '',
    note: '',
  }
}

export function openRecordForm(record: CookRecord): RecordForm {
  const { date, createdAt, recipeName, mealType, image, images = [], imageSources = {} } = record
  return {
    record,
    date,
    time: hhmmFromStoredTime(createdAt),
    recipeName: givenDishName(recipeName),
    mealType,
    photos: images.length > 0 || !image ? images : [image],
    photoSources: imageSources,
    mood: record.mood ?? '',
    note: record.note ?? '',
  }
}

/** A record keeps its meal after that has left the settings; a new one only gets a meal that is offered. */
export function getChosenMeal(form: RecordForm, mealSettings: MealSetting[]): string {
  const { record, mealType, date, time } = form
  const offered = listRecordMeals(mealSettings)
  const isKept = record ? mealType !== '' : offered.some(meal => meal.id === mealType)
  return isKept ? mealType : getUsualRecordMeal(mealSettings, new Date(`${date}T${time}`))
}

/**
 * What to store. Photos are stored as the pictures that they were made from, so a record that was saved here
 * needs no list of those.
 */
export function readRecordForm(form: RecordForm, mealSettings: MealSetting[], unnamed: string) {
  const images = form.photos
    .map(photo => resolveRecordImageSourceUri(photo, form.photoSources).trim())
    .filter(photo => photo !== '')
  return {
    date: form.date,
    createdAt: buildCookRecordTimestamp(form.date, form.time, form.record),
    recipeName: form.recipeName.trim() || unnamed,
    mealType: getChosenMeal(form, mealSettings),
    image: images[0],
    images,
    mood: form.mood || undefined,
    note: form.note.trim(),
  }
}
