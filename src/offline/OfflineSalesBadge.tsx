// placeholder until the real one lands (owner of src/offline: overwrite me)
export function OfflineSalesBadge() {
  return null;
}
