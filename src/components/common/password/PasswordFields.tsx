import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { TextInputRef } from '@/components/common/base/TextInput';
import { FloatingLabel } from '@/components/common/input/FloatingLabel';
import { NUMERIC_CONSTANTS } from '@/constants/validations';
import {
  canBeTyped,
  type PasswordErrors,
  type PasswordField,
  type Passwords,
  passwordErrors,
} from './passwordChecks';

/** The texts and errors of the fields for a new password. */
export function usePasswords<Typed extends Passwords>(empty: Typed) {
  const [passwords, setPasswords] = useState(empty);
  const [errors, setErrors] = useState<PasswordErrors>({});
  return {
    passwords,
    errors,
    type: (field: PasswordField, text: string) => {
      if (!canBeTyped(text)) return;
      setPasswords({ ...passwords, [field]: text });
      setErrors({ ...errors, [field]: undefined });
    },
    /** Returns whether the form can be sent, and shows the errors. */
    check: () => {
      const found = passwordErrors(passwords);
      setErrors(found);
      return Object.keys(found).length === 0;
    },
  };
}

interface PasswordFieldsProps {
  form: Pick<ReturnType<typeof usePasswords>, 'passwords' | 'errors' | 'type'>;
  /** From top to bottom. The keyboard's "next" key goes from each to the next. */
  labels: readonly (readonly [PasswordField, string])[];
  onType?: () => void;
  /** The done key of the last field. */
  onDone: () => void;
}

export function PasswordFields({ form, labels, onType, onDone }: PasswordFieldsProps) {
  const fields = useRef<(TextInputRef | null)[]>([]);
  return (
    <View style={{ gap: 12 }}>
      {labels.map(([field, label], index) => {
        const isLast = index === labels.length - 1;
        return (
          <FloatingLabel
            key={field}
            ref={(input) => {
              fields.current[index] = input;
            }}
            secure
            label={label}
            value={form.passwords[field] ?? ''}
            change={(text) => {
              form.type(field, text);
              onType?.();
            }}
            error={form.errors[field]}
            maxLength={NUMERIC_CONSTANTS.MAX_PASSWORD_LENGTH}
            returnKeyType={isLast ? 'done' : 'next'}
            submitBehavior={isLast ? 'blurAndSubmit' : 'submit'}
            onSubmitEditing={() => (isLast ? onDone() : fields.current[index + 1]?.focus())}
          />
        );
      })}
    </View>
  );
}
