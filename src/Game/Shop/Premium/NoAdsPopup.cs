namespace Mirelglow;

/// <summary>Sells a game without advertisements where there are no premium accounts.</summary>
public sealed class NoAdsPopup : PremiumPopup
{
    public static new bool PopupExists() => PopupManager.PopupExists<NoAdsPopup>();

    public static void ShowPopup()
    {
        if (!PrefabLibrary.TryShow<NoAdsPopup>(null)) Log.Warning("Popup not exists!: NoAdsPopup How did you get there!?");
    }
}
