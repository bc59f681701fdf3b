import { remember } from './remember'
import { unspacedLowercase } from '../../helpers/filters'
import type { RootState } from '../rootReducer'

const getPictures = remember(
  ({ contacts }) => [contacts],
  ({ contacts }) => {
    const pictures = new Map<string, string>()
    for (const { familyName, givenName, thumbnailPath } of contacts) {
      const name = unspacedLowercase(givenName + familyName)
      if (thumbnailPath && !pictures.has(name)) pictures.set(name, thumbnailPath)
    }
    return pictures
  },
)

/** The picture of the contact with that name. */
export const findContactPicture = (state: RootState, name = ''): string | undefined =>
  name === '' ? undefined : getPictures(state).get(unspacedLowercase(name))
