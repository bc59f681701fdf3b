export interface ZelkFileStore {
  getText(path: string): Promise<string> // rejects with an error named 'FileMissingError' when missing, with another one when reading failed
  setText(path: string, text: string): Promise<void> // whole file; calls take effect in order
}
export interface ZelkDataStore {
  listStoreIds(): Promise<string[]>
  listItemIds(storeId: string): Promise<string[]>
  getItem(storeId: string, itemId: string): Promise<string> // rejects when missing
  setItem(storeId: string, itemId: string, text: string): Promise<void> // makes the store
}
