import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '~/kit/KitComponents';
import type { Load } from '~/kit/loading/useShownLoad';

import { FormPage } from './GroupEventModal';
import { PageStatus } from './PageStatus';

interface FormStatusProps {
  title: string;
  load: Load<unknown>;
  /** Small screens have no other way to close the form. */
  onCancel(): void;
}

/** Shown instead of a form whose data are loading, or have failed to load. */
export function FormStatus({ title, load, onCancel }: FormStatusProps) {
  const { t } = useTranslation('common');
  return (
    <FormPage
      title={title}
      footer={<KitButton secondary title={t('buttonTitleCancel')} onPress={onCancel} />}>
      <View style={styles.status}>
        <PageStatus load={load} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ status: { minHeight: 300 } });
