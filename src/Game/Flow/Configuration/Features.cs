namespace Mirelglow;

/// <summary>One copy that the build makes for a feature.</summary>
/// <param name="orig">Below the project's hidden feature store.</param>
/// <param name="isDirectory">The source is copied as a whole folder.</param>
public sealed record Feature(string orig, string dest, bool isDirectory)
{
    /// <summary>Copied, not linked.</summary>
    public bool physicalCopy { get; init; } = true;
}

/// <summary>
/// What a build can carry beside the game: libraries of outside services and pages around it. Build tools read this;
/// the game only asks which of the names stand in its configuration.
/// </summary>
public static class Features
{
    public static class Android
    {
        public const string AndroidManifest = "Android: Manifest";
        public const string AndroidManifestFirebase = "Android: Firebase Manifest";
        public const string AndroidManifestCafebazaar = "Android: Cafebazaar Manifest";
        public const string AndroidPluginsExtra = "Android: AndroidExtra";
        public const string NotifIcon = "Android: NotifIcon";
        public const string CommonPlugins = "Android: Common Plugins";
        public const string Notifications = "Android: Notifications";
        public const string PlayServicesLibs = "Android: Google library pack";
        public const string AdMobAds = "Android: Ad Mob Ads";
        public const string EngineAds = "Android: Engine Ads";
        public const string Adjust = "Android: Adjust";
        public const string ApplovinSdk = "Android: Applovin";
        public const string TapsellAds = "Android: TapSell Ads";
        public const string FacebookAndroidSDK = "Android: FacebookSDK";
        public const string GooglePlayGames = "Android: Google Play Games Library";
        public const string Heyzap9 = "Android: Heyzap9";
        public const string ChartboostSDK = "Android: Chartboost";
        public const string AdColonySDK = "Android: AdColony";
        public const string AdColonyWithAdMobAdapter = "Android: AdColony with AdMob mediation";
        public const string ChartboostWithAdMobAdapter = "Android: Chartboost with AdMob mediation";
        public const string EngineAdsWithAdMobAdapter = "Android: EngineAds with AdMob mediation";
        public const string ApplovinWithAdMobAdapter = "Android: Applovin with AdMob mediation";
        public const string FyberWithAdMobAdapter = "Android: Admob Fyber Adapter";
        public const string Ixty = "Android: Ixty framework";
        public const string FirebaseAll = "Android: Firebase All";
        public const string FirebaseAnalytics = "Android: Firebase Analytics";
        public const string FirebaseApp = "Android: Firebase App";
        public const string FirebaseMessaging = "Android: Firebase Messaging";
        public const string AppsFlyer = "AppsFlyer";
        public const string DeltaDNA = "DeltaDNA";
        public const string FacebookLibrary = "FacebookLib";
    }

    public static class iOS
    {
        public const string Common = "iOS: Common";
        public const string Adjust = "iOS: Adjust";
        public const string FirebaseIOS = "iOS: Firebase";
        public const string Heyzap9IOS = "iOS: Heyzap 9 SDK";
        public const string AdMobAds = "iOS: Admob";
        public const string Chartboost = "iOS: Charboost";
        public const string Applovin = "iOS: Applovin";
        public const string AdMobFramework = "iOS: AdMob Framework";
        public const string AdColonyFramework = "iOS: AdColony Framework";
        public const string EngineAdsFramework = "iOS: Engine Ads Framework";
        public const string CommonExtra = "iOS: Common Extra";
    }

    public static class WebGL
    {
        public const string Facebook = "WebGL: Facebook Integration";
        public const string Odnaklassniki = "WebGL: Odnaklassniki Integration";
        public const string Esvoe = "WebGL: Esvoe Integration";
    }

    const string Store = ".Features/";

    public static readonly IReadOnlyDictionary<string, Feature[]> features = new OrderedDictionary<string, Feature[]>
    {
        [Android.AndroidManifest] = [Folder("Android/Manifest", "/Plugins/Android")],
        [Android.AndroidManifestFirebase] = [Folder("Android/FirebaseManifest", "/Plugins/Android")],
        [Android.AndroidManifestCafebazaar] =
            [Single("Android/CafebazaarManifest/AndroidManifest.xml", "/Plugins/Android/AndroidManifest.xml")],
        [Android.AndroidPluginsExtra] =
        [
            Folder("Android/Extra/Plugins", "/Plugins/Android"),
            Single("Android/Extra/AndroidManifestTemplate.xml", "/Plugins/Android/AndroidManifest.xml"),
        ],
        [Android.NotifIcon] = [Single("SplashScreens/notif_icon.png", "/Plugins/Android/Common/res/drawable/notif_icon.png")],
        [Android.CommonPlugins] = [Single("Android/Common", "/Plugins/Android/Common")],
        [Android.Notifications] = [Folder("Android/Notifications", "/Plugins/Android/Notifications")],
        [Android.PlayServicesLibs] = [Folder("Android/GoogleLibraries", "/Plugins/Android")],
        [Android.AdMobAds] =
            [Folder("Android/AdMob/Plugins", "/Plugins/Android/"), Folder("Android/AdMob/Mediation", "/AdMediation/AdMobAds/")],
        [Android.EngineAds] =
        [
            Single("Android/EngineAds/engine-ads.aar", "/Plugins/Android"),
            Folder("Android/EngineAds/Mediation", "/AdMediation/EngineAdsLibs"),
        ],
        [Android.Adjust] = [Folder("Android/Adjust", "/Adjust")],
        [Android.ApplovinSdk] = [Folder("Android/Applovin", "/Plugins/Android/Applovin")],
        [Android.TapsellAds] =
        [
            Folder("Android/Tapsell/Assets", "/Tapsell"),
            Folder("Android/Tapsell/Plugins", "/Plugins/Android/Tapsell"),
            Folder("Android/Tapsell/Mediation", "/AdMediation/Tapsell/"),
        ],
        [Android.FacebookAndroidSDK] = [Folder("Android/Facebook", "/Plugins/Android/")],
        [Android.GooglePlayGames] = [Folder("Android/GooglePlayGames", "/Plugins/Android/")],
        [Android.Heyzap9] =
            [Folder("Android/Heyzap/Plugins", "/Plugins/Android/Heyzap/"), Folder("Android/Heyzap/Scripts", "/Plugins/Heyzap/")],
        [Android.ChartboostSDK] = [Folder("Android/Chartboost", "/Plugins/Android/Chartboost")],
        [Android.AdColonySDK] =
        [
            Single("Android/AdColony/adcolony.aar", "/Plugins/Android/adcolony.aar"),
            Folder("Android/AdColony/Libraries", "/Plugins/Android/libs"),
        ],
        [Android.AdColonyWithAdMobAdapter] = [Folder("Android/AdMobAdapters/AdColony", "/Plugins/Android/libs/AdColony/")],
        [Android.ChartboostWithAdMobAdapter] = [Folder("Android/AdMobAdapters/Chartboost", "/Plugins/Android/libs/Chartboost/")],
        [Android.EngineAdsWithAdMobAdapter] =
        [
            Folder("Android/AdMobAdapters/EngineAds/Library", "/Plugins/Android/libs/EngineAds/"),
            Folder("Android/AdMobAdapters/EngineAds/Mediation", "/AdMediation/EngineAds/"),
            Folder("Android/AdMobAdapters/EngineAds/Adapter", "/Plugins/Android/libs/EngineAdsAdapter/"),
        ],
        [Android.ApplovinWithAdMobAdapter] = [Folder("Android/AdMobAdapters/Applovin", "/Plugins/Android/libs/Applovin/")],
        [Android.FyberWithAdMobAdapter] = [Single("Android/AdMobAdapters/Fyber", "/Plugins/Android/libs/Fyber")],
        [Android.Ixty] = [Folder("Android/Ixty", "/Plugins/Android/")],
        [Android.FirebaseAll] = [Folder("Android/FirebaseAnalytics", "/Plugins/Android/")],
        [Android.FirebaseAnalytics] = [Folder("Android/FirebaseAnalytics", "/Plugins/Android/")],
        [Android.FirebaseApp] = [Folder("Android/FirebaseApp", "/Plugins/Android/")],
        [Android.FirebaseMessaging] = [Folder("Android/FirebaseMessaging", "/Plugins/Android/")],
        [Android.AppsFlyer] = [Folder("AppsFlyer", "/AppsFlyer")],
        [Android.DeltaDNA] = [Folder("DeltaDNA", "/DeltaDNA")],
        [Android.FacebookLibrary] = [Folder("FacebookSDK", "/FacebookSDK")],
        [WebGL.Facebook] = [Folder("WebGL/Facebook", "/WebGLTemplates/Facebook/")],
        [WebGL.Odnaklassniki] =
        [
            Folder("WebGL/Odnoklassniki/Template", "/WebGLTemplates/Odnoklassniki/"),
            Single("WebGL/Odnoklassniki/ok.jslib", "/Plugins/WebGL/ok.jslib"),
        ],
        [WebGL.Esvoe] =
        [
            Folder("WebGL/Esvoe/Template", "/WebGLTemplates/Esvoe/"), Single("WebGL/Esvoe/esvoeSdk.jslib", "/Plugins/WebGL/esvoeSdk.jslib"),
        ],
    };

    /// <summary>The copies of a feature in order; none for an unknown name.</summary>
    public static Feature[]? GetFeature(string name) => features.GetValueOrDefault(name);

    static Feature Folder(string source, string target) => new(Store + source, target, isDirectory: true);
    static Feature Single(string source, string target) => new(Store + source, target, isDirectory: false);
}
