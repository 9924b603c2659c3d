namespace Mirelglow;

/// <summary>Holds the loader back until the player has logged in at that store. Its app's id and key stand in the local settings.</summary>
public sealed class XiaomiLoader : Component
{
    sealed class Shared
    {
        public string? Nick, Uid;
        public bool IsInitialized;
    }

    public const string SDK_JAVA_CLASS = "com.kelvor.xiaomi.XiaomiAdapter";
    const float SecondsBeforeLogin = 0.1f;

    /// <summary>Carries the <see cref="LoaderLogic"/>; inactive until then.</summary>
    public SceneObject? loader;

    static Shared State => Host.Current.State<Shared>();
    static string appId => LocalSettings.Get("xiaomiAppId");
    static string appKey => LocalSettings.Get("xiaomiAppKey");

    public static string? nick => State.Nick;
    public static string? uid => State.Uid;

    /// <exception cref="PlatformNotSupportedException">The device lacks the kit.</exception>
    public static void CallSdkApi(string apiName, params string[] arguments)
    {
        Log.Info($"Engine3D {apiName} calling...");
        var kit = DeviceServices.Current.StoreKit ?? throw new PlatformNotSupportedException($"{SDK_JAVA_CLASS} is not on this device.");
        kit.Call(SDK_JAVA_CLASS, apiName, arguments);
    }

    protected override void OnCreated()
    {
        if (State.IsInitialized)
        {
            BeginLoading();
            return;
        }
        CallSdkApi("init", appId, appKey);
        CallLater(Login, SecondsBeforeLogin);
    }

    public void Login() => CallSdkApi("login");

    /// <summary>The kit's answer. One that can't be read is no login.</summary>
    public void OnLogin(string data)
    {
        if (JsonObject.Parse(data, "The store's login") is not { } player) return;
        State.Nick = player.GetString("nick");
        State.Uid = player["uid"] is { } id ? id.AsString ?? id.ToString() : null;
        State.IsInitialized = true;
        BeginLoading();
    }

    void BeginLoading()
    {
        if (loader == null) return;
        loader.Active = true;
        if (loader.Get<LoaderLogic>() is { } logic) logic.Enabled = true;
    }

    public void OnQuit(string data) => Engine.Quit();
}
