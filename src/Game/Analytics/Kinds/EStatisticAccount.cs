namespace Mirelglow;

public enum EStatisticAccount { None = 0, Default = 1, PremiumAccount = 2, VipSubscriptionWeek = 3, VipSubscriptionMonth = 4 }
