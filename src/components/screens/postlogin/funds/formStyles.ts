import { themedStyles } from '@/components/common/theme/themedStyles';

/** The common styles of the payment screens. */
export const formStyles = themedStyles((c) => ({
  form: { width: '90%', alignSelf: 'center', paddingVertical: 24 },
  button: { width: '90%', alignSelf: 'center', marginTop: 8, marginBottom: 16 },
  grey: { backgroundColor: c.GREY, borderColor: c.GREY },
}));
