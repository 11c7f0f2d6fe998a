import type { TextDictionary } from '#core/lang.tsx';

export const DELETION_TEXTS = {
  id: {
    subtitle: 'Permintaan Penghapusan Akun',
    successTitle: 'Permintaan Terkirim',
    successBody:
      'Terima kasih. Permintaan penghapusan akun kamu sudah kami terima dan akan ditinjau oleh tim kami. Kami dapat menghubungi kamu melalui email/nomor yang diberikan untuk verifikasi.',
    requestNoLabel: 'No. Permintaan',
    formTitle: 'Minta Hapus Akun {appName}',
    formDesc:
      'Form ini untuk meminta penghapusan akun {appName} beserta data terkait. Permintaan akan ditinjau tim kami sebelum diproses (akun tidak langsung terhapus saat mengirim form ini).',
    stepsTitle: 'Langkah penghapusan akun',
    step1: 'Isi formulir di bawah dengan email akun yang ingin dihapus.',
    step2: 'Kirim permintaan. Kamu akan menerima nomor permintaan.',
    step3: 'Tim kami memverifikasi kepemilikan akun, lalu memproses penghapusan.',
    deletedTitle: 'Data yang dihapus',
    deletedItem1: 'Profil akun (nama, email, no. HP)',
    deletedItem2: 'Preferensi & pengaturan akun',
    keptTitle: 'Data yang disimpan',
    keptItem1: 'Catatan transaksi/keuangan sesuai kewajiban hukum & pajak (maks. 5 tahun)',
    keptItem2: 'Data yang wajib disimpan oleh peraturan yang berlaku',
    labelName: 'Nama Lengkap',
    placeholderName: 'Nama sesuai akun',
    labelEmail: 'Email Akun',
    labelPhone: 'No. WhatsApp/HP',
    optional: '(opsional)',
    labelReason: 'Alasan',
    placeholderReason: 'Ceritakan alasan penghapusan (opsional)',
    agreeText:
      'Saya memahami bahwa permintaan ini akan ditinjau tim sebelum diproses, dan sebagian data tertentu mungkin tetap disimpan sesuai kewajiban hukum yang berlaku.',
    btnSubmitting: 'Mengirim…',
    btnSubmit: 'Kirim Permintaan Penghapusan',
    errorFallback: 'Gagal mengirim permintaan. Coba lagi.',
    helpText: 'Butuh bantuan? Hubungi kami melalui kanal dukungan resmi {appName}.',
  },
  en: {
    subtitle: 'Account Deletion Request',
    successTitle: 'Request Submitted',
    successBody:
      'Thank you. Your account deletion request has been received and will be reviewed by our team. We may contact you via the email/phone provided for verification.',
    requestNoLabel: 'Request No.',
    formTitle: 'Request Account Deletion – {appName}',
    formDesc:
      'Use this form to request deletion of your {appName} account and associated data. Your request will be reviewed by our team before processing (the account is not deleted immediately upon submission).',
    stepsTitle: 'Account deletion steps',
    step1: 'Fill in the form below with the email of the account you want deleted.',
    step2: 'Submit the request. You will receive a request number.',
    step3: 'Our team verifies account ownership and then processes the deletion.',
    deletedTitle: 'Data that will be deleted',
    deletedItem1: 'Account profile (name, email, phone number)',
    deletedItem2: 'Account preferences & settings',
    keptTitle: 'Data that will be retained',
    keptItem1: 'Transaction/financial records as required by law & tax regulations (max. 5 years)',
    keptItem2: 'Data required to be retained under applicable regulations',
    labelName: 'Full Name',
    placeholderName: 'Name as registered',
    labelEmail: 'Account Email',
    labelPhone: 'WhatsApp/Phone No.',
    optional: '(optional)',
    labelReason: 'Reason',
    placeholderReason: 'Tell us your reason for deletion (optional)',
    agreeText:
      'I understand that this request will be reviewed by the team before processing, and certain data may be retained as required by applicable law.',
    btnSubmitting: 'Submitting…',
    btnSubmit: 'Submit Deletion Request',
    errorFallback: 'Failed to submit request. Please try again.',
    helpText: 'Need help? Contact us through the official {appName} support channel.',
  },
} satisfies TextDictionary;

export const APP_NAME = 'Kalvoro POS';
