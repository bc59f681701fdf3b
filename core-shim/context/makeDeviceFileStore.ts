import { textStore } from '../../platform/textStore'
import { makeFileStore } from '../../wallet-core/storage/fileStores'
import { orderedStore } from '../../wallet-core/storage/orderedStore'

/** The files that the app keeps on this device, beside the core's own. */
export const makeDeviceFileStore = () => makeFileStore(orderedStore(textStore))
