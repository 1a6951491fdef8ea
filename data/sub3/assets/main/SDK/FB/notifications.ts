import { getRadomEle } from '../../Tool/chance';
import type { InstantApi } from './instantApi';

/** In seconds: 8 hours, then 1, 2, 3 and 6 days. */
const DELAYS = [28_800, 86_400, 172_800, 259_200, 518_400];
const BODIES = [
  'Welcome back! We have a brand new game update for you, come and experience it!',
  "It's been a long time since you logged in and we missed you! Now it's time to get back in the game, fight with your friends and win great rewards!",
  'Your friends are waiting for you to join them, team up and fight together for endless fun!',
  "We know you're a player who loves a challenge, and now it's time to get back in the game, take on a new difficulty, and prove your mettle!",
];

/** Replaces the reminders that the platform sends to a player who stays away. */
export async function notifications(sdk: InstantApi): Promise<void> {
  console.log('notifications');
  // Scheduling on top of the old reminders would double them.
  if (!(await cancelAllNotifications(sdk))) return;
  for (const delay of DELAYS) await notificationOne(sdk, delay);
  console.log('推送预定完成');
}

async function cancelAllNotifications({ graphApi }: InstantApi): Promise<boolean> {
  try {
    console.log('cancel_all_notifications Sent:', await graphApi.requestAsync('/me/cancel_all_notifications', 'POST'));
    return true;
  } catch (error) {
    console.log('cancel_all_notifications Error:', error);
    return false;
  }
}

async function notificationOne({ graphApi }: InstantApi, delay: number): Promise<void> {
  const message = {
    title: 'Tessmoor: match puzzle',
    body: getRadomEle(BODIES),
    media_url: import.meta.env.VITE_LINK_FB_NOTIFICATION_PICTURE_URL ?? '',
  };
  try {
    await graphApi.requestAsync('/me/notifications', 'POST', { message, label: 'label', schedule_interval: delay });
    console.log('Notification Sent success,delay time:', delay);
  } catch (error) {
    console.log('Notification Error:', error, ',delay time:', delay);
  }
}
