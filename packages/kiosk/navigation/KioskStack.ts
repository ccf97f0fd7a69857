export { Stack as KioskStack } from '~/kit/navigation/Stack';
