import { chooseProductType } from '@/services/orders/formChoices';
import { exchangeOf } from '@/services/orders/orderForm';
import type { OrderKind } from '@/services/orders/orderRecords';
import { productTypeText } from '@/utils/orders';
import { Chips } from './Chips';
import type { FormProps } from './OrderInput';

/** An order that stands, and a position, keep their product type. */
export function ProductTypes({ form, entry, tab }: FormProps & { tab: OrderKind }) {
  const { mode, productType } = form;
  const code = productTypeText(productType);
  const lists = exchangeOf(form)?.productType ?? {};
  const own =
    typeof productType === 'string'
      ? Object.values(lists)
          .flat()
          .find((offered) => offered.productType === code)
      : productType;
  const entries = mode === 'new' ? (lists[tab] ?? []) : [own ?? { productType: code, dispProductType: code }];
  return (
    <Chips
      label="Product Type"
      options={entries.map((offered) => ({ key: offered.productType, label: offered.dispProductType }))}
      chosen={code}
      locked={mode !== 'new'}
      onChoose={(chosen) => entry.choose((now, quote) => chooseProductType(now, chosen, quote))}
    />
  );
}
