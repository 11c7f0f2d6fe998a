import { Button } from '#ui/Button.tsx';

export default function LoginPage() {
  return (
    <main className="p-8">
      <h1 className="text-title">Masuk</h1>
      <Button look="primary" icon="solar:login-2-linear">
        Masuk
      </Button>
    </main>
  );
}
