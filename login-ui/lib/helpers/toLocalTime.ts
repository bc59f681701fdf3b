import { format } from 'date-fns/format'

/** Such as "Mar 7, 2021 4:05 PM". */
export const toLocalTime = (date: Date): string => format(date, 'MMM d, yyyy h:mm aa')
