import { fireEvent, render, screen } from '@testing-library/react-native'

import { TransactionDetailsCategoryInput } from './TransactionDetailsCategoryInput'
import { transactionCategories } from '../../helpers/transactionCategories'

const entries = ['Exchange:Buy Bitcoin', 'Expense:Food & Dining', 'Expense:Rent', 'Income:Seafood', 'Old']

function open() {
  const resolve = jest.fn()
  const setNewSubcategory = jest.fn()
  const bridge = { on: () => () => {}, onResult: () => () => {}, remove() {}, reject() {}, cover() {}, resolve }
  const props = { bridge, categories: transactionCategories, setNewSubcategory, subCategories: entries }
  render(<TransactionDetailsCategoryInput {...props} category="expense" subCategory="" />)
  return { resolve, setNewSubcategory }
}
const field = () => screen.getByLabelText('Choose a sub-category')
const listRows = () => screen.getAllByRole('button').map((row) => row.findAllByType('Text' as never).flatMap((text) => text.props.children))
const press = (text: string) => fireEvent.press(screen.getByText(text))

test('offers the entries of the chosen category first, then new ones', () => {
  const { resolve, setNewSubcategory } = open()
  expect(listRows().flat()).toEqual(['Expense:Food & Dining', 'Expense:Rent', 'Exchange:Buy Bitcoin', 'Income:Seafood', 'Old'])
  press('Income')
  fireEvent.changeText(field(), 'seafood')
  expect(listRows()).toEqual([['Income:Seafood'], ...['Income', 'Exchange', 'Expense', 'Transfer'].map((name) => [`${name}:seafood`, '+'])])
  fireEvent.changeText(field(), 'Seafood')
  expect(listRows().map(([entry]) => entry)).toEqual(['Income:Seafood', 'Exchange:Seafood', 'Expense:Seafood', 'Transfer:Seafood'])
  press('Income:Seafood')
  expect(setNewSubcategory).not.toHaveBeenCalled()
  expect(resolve).toHaveBeenLastCalledWith({ category: 'income', subCategory: 'Seafood' })
})

test('a new entry joins the list, a text that is only submitted does not', () => {
  const { resolve, setNewSubcategory } = open()
  fireEvent.changeText(field(), 'Car: fuel')
  press('Transfer')
  fireEvent(field(), 'submitEditing')
  expect(resolve).toHaveBeenLastCalledWith({ category: 'transfer', subCategory: 'Car: fuel' })
  expect(setNewSubcategory).not.toHaveBeenCalled()
  press('Expense:Car: fuel')
  expect(setNewSubcategory.mock.calls).toEqual([['Expense:Car: fuel']])
  expect(resolve).toHaveBeenLastCalledWith({ category: 'expense', subCategory: 'Car: fuel' })
  fireEvent.changeText(field(), '')
  press('Old')
  expect(resolve).toHaveBeenLastCalledWith({ category: 'transfer', subCategory: '' })
})
