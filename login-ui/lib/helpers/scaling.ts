import { scaleBy, scaleWidthBy } from '../../../ui-kit/scaling'

export const scale = (size: number, factor = 0.6): number => scaleBy(size, factor)
export const scaleH = (size: number, factor = 0.6): number => scaleWidthBy(size, factor)
