import type { ComponentType, ReactNode, RefObject } from 'react'
import type { View, ViewProps } from 'react-native'

export interface ListCellProps extends ViewProps {
  children?: ReactNode
  index: number
  ref: RefObject<View | null>
}

/** What a long list wraps around each of its rows; a plain view when absent. */
export type ListCell = ComponentType<ListCellProps> | undefined
