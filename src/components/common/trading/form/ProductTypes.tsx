import { chooseProductType } from '@/services/orders/formChoices';
import { offeredProductTypes } from '@/services/orders/orderForm';
import type { OrderKind } from '@/services/orders/orderRecords';
import { productTypeText } from '@/utils/orders';
import { Chips } from './Chips';
import type { FormProps } from './OrderInput';

/** An existing order and a position keep their product type. */
export function ProductTypes({ form, entry, tab }: FormProps & { tab: OrderKind }) {
  return (
    <Chips
      label="Product Type"
      options={offeredProductTypes(form, tab).map((type) => ({
        key: type.productType,
        label: type.dispProductType,
      }))}
      chosen={productTypeText(form.productType)}
      locked={form.mode !== 'new'}
      onChoose={(type) => entry.choose((now, quote) => chooseProductType(now, type, quote))}
    />
  );
}
