import type { ListCell as Cell } from './ListCell.types'

/** Screen readers go by what is on the screen. */
export const ListCell: Cell = undefined
