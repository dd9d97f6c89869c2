import { UserCircleAvatar } from "@/app/people/user_circle_avatar";

interface ItemWithUserAvatarProps {
  avatar: string | undefined;
  isSuperSeller: boolean;
}

export function ItemWithUserAvatar({ avatar, isSuperSeller }: ItemWithUserAvatarProps) {
  return <UserCircleAvatar avatar={avatar} radius={30} isSuperSeller={isSuperSeller} hasBadge />;
}
