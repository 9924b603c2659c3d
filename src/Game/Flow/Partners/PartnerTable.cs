namespace Mirelglow;

/// <summary>The built-in switches and icons of every partner.</summary>
static class PartnerTable
{
    public static Dictionary<PartnerKind, PartnerConfig> Create()
    {
        var partners = new Dictionary<PartnerKind, PartnerConfig>
        {
            [PartnerKind.None] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true,
            },
            [PartnerKind.Cheats] = new()
            {
                localWealth = true, profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, canLoginWithGoogle = true,
                canLoginWithKakao = true, isFriendsSupported = true, canShare = true, partnerShareIcon = "engine",
                partnerCurrencyIcon = "engine",
            },
            [PartnerKind.Kelvor] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
                authDisabled = true, canShare = true, autoShare = true,
                partnerShareIcon = "facebook", partnerCurrencyIcon = "xsolla",
            },
            [PartnerKind.KelvorStandalone] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, authDisabled = true, canShare = true,
                partnerShareIcon = "facebook", partnerCurrencyIcon = "xsolla",
            },
            [PartnerKind.Inbox] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, canShare = true, partnerShareIcon = "inbox",
                partnerCurrencyIcon = "inbox",
            },
            [PartnerKind.Facebook] = new()
            {
                keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true, canShare = true, partnerShareIcon = "facebook",
                partnerCurrencyIcon = "facebook",
            },
            [PartnerKind.AppStoreiOS] = new()
            {
                localWealth = true, profilesEnabled = true, keyOptionsEnabled = true, partnerShareIcon = "facebook",
            },
            [PartnerKind.PlaystoreAndroid] = new()
            {
                localWealth = true, profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, partnerShareIcon = "facebook",
                partnerCurrencyIcon = "googlewallet", isFriendsSupported = true, canShare = true, enabledLeaderboards = true,
            },
            [PartnerKind.AppStoreiOSSyncWealth] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, partnerShareIcon = "facebook",
            },
            [PartnerKind.PlaystoreAndoridSyncWealth] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, partnerShareIcon = "facebook",
                partnerCurrencyIcon = "googlewallet",
            },
            [PartnerKind.Ok] = new()
            {
                keyOptionsEnabled = true, isFriendsSupported = true, canShare = true, partnerShareIcon = "odnoklassniki",
                partnerCurrencyIcon = "odnoklassniki",
            },
            [PartnerKind.Esvoe] = new()
            {
                keyOptionsEnabled = true, isFriendsSupported = true, partnerShareIcon = "esvoe", partnerCurrencyIcon = "esvoe",
            },
            [PartnerKind.Vk] = new()
            {
                keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true, canShare = true,
                shareImageSize = ShareImageSize.Standart,
                partnerShareIcon = "vkontakte", partnerCurrencyIcon = "vkontakte",
            },
            [PartnerKind.Draugiem] = new()
            {
                keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true, canShare = true, partnerShareIcon = "draugiem",
                partnerCurrencyIcon = "draugiemcoin",
            },
            [PartnerKind.Kongregate] = new()
            {
                keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true,
                canShare = true, partnerShareIcon = "kongregate",
                partnerCurrencyIcon = "kongregate",
            },
            [PartnerKind.Samsung] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
            },
            [PartnerKind.Nopay] = new()
            {
                keyOptionsEnabled = true, fullMultiplayer = true, multiplayerDisabled = true,
                chatDisabled = true, realMoneyPurchaseDisabled = true,
            },
            [PartnerKind.Fog] = new()
            {
                keyOptionsEnabled = true, fullMultiplayer = true,
            },
            [PartnerKind.NotDoppler] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
            },
            [PartnerKind.SoditaMobile] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true, canShare = true,
            },
            [PartnerKind.Moimir] = new()
            {
                keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true, canShare = true, partnerShareIcon = "mailru",
                partnerCurrencyIcon = "mailrucoins",
            },
            [PartnerKind.WildTangent] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
            },
            [PartnerKind.Cafebazaar] = new()
            {
                localWealth = true, profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, canLoginWithGoogle = true,
                partnerShareIcon = "google", partnerCurrencyIcon = "googlewallet",
            },
            [PartnerKind.WindowsPhone] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, partnerShareIcon = "facebook",
                partnerCurrencyIcon = "googlewallet",
            },
            [PartnerKind.GooglePlus] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, autoShare = true, partnerShareIcon = "facebook",
                partnerCurrencyIcon = "googlewallet",
            },
            [PartnerKind.OkAndroid] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true, canShare = true,
                partnerShareIcon = "odnoklassniki", partnerCurrencyIcon = "odnoklassniki",
            },
            [PartnerKind.Unknown] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
            },
            [PartnerKind.WeChat] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, canShare = true,
            },
            [PartnerKind.NetDragon] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
            },
            [PartnerKind.Amazon] = new()
            {
                localWealth = true, profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, partnerShareIcon = "facebook",
                partnerCurrencyIcon = "amazon",
            },
            [PartnerKind.UC] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
            },
            [PartnerKind.MiniJ] = new()
            {
                keyOptionsEnabled = true, fullMultiplayer = true, isFriendsSupported = true, canShare = true, autoShare = true,
                partnerShareIcon = "miniplay", partnerCurrencyIcon = "minicoin",
            },
            [PartnerKind.ToomkyGames] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
            },
            [PartnerKind.Xiaomi] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, authDisabled = true,
            },
            [PartnerKind.Kakao] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
                isFriendsSupported = true, canShare = true, pingDelay = 5,
                partnerShareIcon = "kakao", partnerCurrencyIcon = "googlewallet",
            },
            [PartnerKind.KakaoUnauthorized] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true,
                canLoginWithKakao = true, isFriendsSupported = true,
                pingDelay = 5, partnerShareIcon = "kakao", partnerCurrencyIcon = "googlewallet",
            },
            [PartnerKind.EngineBilling] = new()
            {
                profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, partnerShareIcon = "facebook",
            },
            [PartnerKind.PlaystoreAndroidNew] = new()
            {
                localWealth = true, profilesEnabled = true, keyOptionsEnabled = true, fullMultiplayer = true, partnerShareIcon = "facebook",
                partnerCurrencyIcon = "googlewallet",
            },
        };
        foreach (var (kind, partner) in partners) partner.prices = PartnerPrices.Of(kind);
        return partners;
    }
}
