// Moved; only the screens that are being written still look here.
export * from '@/ui/look';
