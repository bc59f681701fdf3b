import createIconSet from '@expo/vector-icons/createIconSet'

import glyphs from '../../assets/fonts/glyphs.json'

/** The app's own icons by name. */
export const Fontello = createIconSet(Object.fromEntries(glyphs.map(({ name, code }) => [name, code])), 'custom', require('../../assets/fonts/custom.ttf'))
