import { remember } from './remember'
import { unspacedLowercase } from '../../helpers/filters'
import type { RootState } from '../rootReducer'

const getPictures = remember(
  ({ contacts }) => [contacts],
  ({ contacts }) => {
    const pictures: { [name: string]: string } = {}
    for (const { familyName, givenName, thumbnailPath } of contacts) if (thumbnailPath) pictures[unspacedLowercase(givenName + familyName)] ??= thumbnailPath
    return pictures
  },
)

/** The picture of the contact with that name. */
export const findContactPicture = (state: RootState, name = ''): string | undefined => (name === '' ? undefined : getPictures(state)[unspacedLowercase(name)])
