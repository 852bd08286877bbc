import { chooseProductType } from '@/services/orders/formChoices';
import { exchangeOf } from '@/services/orders/orderForm';
import type { OrderKind } from '@/services/orders/orderRecords';
import { type ProductTypeEntry, productTypeText } from '@/utils/orders';
import { Chips } from './Chips';
import type { FormProps } from './OrderInput';

/** An order that stands, and a position, keep their product type; a repeat starts with its own, offered or not. */
export function ProductTypes({ form, entry, tab }: FormProps & { tab: OrderKind }) {
  const { mode, productType } = form;
  const code = productTypeText(productType);
  const isChosen = (type: ProductTypeEntry) => type.productType === code;
  const lists = exchangeOf(form)?.productType ?? {};
  const offered = mode === 'new' ? (lists[tab] ?? []) : [];
  const chosen = typeof productType === 'string' ? Object.values(lists).flat().find(isChosen) : productType;
  const entries =
    !code || tab !== form.tab || offered.some(isChosen)
      ? offered
      : [chosen ?? { productType: code, dispProductType: code }, ...offered];
  return (
    <Chips
      label="Product Type"
      options={entries.map((type) => ({ key: type.productType, label: type.dispProductType }))}
      chosen={code}
      locked={mode !== 'new'}
      onChoose={(type) => entry.choose((now, quote) => chooseProductType(now, type, quote))}
    />
  );
}
