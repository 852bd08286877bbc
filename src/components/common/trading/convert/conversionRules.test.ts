import { expect, test } from 'vitest';
import type { Convertible } from '@/services/orders/conversionCalls';
import { conversionFault, conversionRequest, takesQuantity } from './conversionRules';

const position = {
  symObj: { lotSize: '25', dispLotSize: '50' },
  orderQty: '150',
  isBracketOrder: 'false',
} as Convertible;
const bracket = { ...position, isBracketOrder: 'true' } as Convertible;
const NO_LOT = 'Quantity should be multiple of lot size : 50';

test.each([
  [position, '100', 'DELIVERY', undefined],
  [position, '75', 'DELIVERY', NO_LOT],
  [position, '', 'DELIVERY', NO_LOT],
  [position, '0', 'DELIVERY', 'Invalid Quantity'],
  [position, '200', 'DELIVERY', 'Invalid Quantity'],
  [position, '100', '', 'Invalid Quantity'],
  [bracket, '75', 'DELIVERY', undefined],
])(
  'a conversion is whole lots of what there is, to a chosen type (%#)',
  (subject, quantity, target, text) => {
    expect(conversionFault(subject, quantity, target)?.text).toBe(text);
  },
);

test("the request has its members in the server's order", () => {
  const subject = {
    symObj: {},
    orderAction: 'BUY',
    orderQty: '150',
    existingProductType: 'BRACKET ORDER',
    isBracketOrder: 'true',
    modifyOrderDetails: {},
  } as Convertible;
  expect(Object.entries(conversionRequest(subject, '50', 'DELIVERY'))).toEqual([
    ['symObj', {}],
    ['orderAction', 'BUY'],
    ['orderQty', '50'],
    ['convertTo', 'DELIVERY'],
    ['existingProductType', 'BRACKET ORDER'],
    ['isBracketOrder', 'true'],
    ['modifyOrderDetails', {}],
  ]);
});

test('the field takes whole numbers up to the position', () => {
  const typed = ['', '0', '150', '151', '05', '-5', '1.5'];
  expect(typed.filter((text) => takesQuantity(text, position))).toEqual(['', '0', '150']);
});
