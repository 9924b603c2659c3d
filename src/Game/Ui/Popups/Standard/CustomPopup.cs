namespace Mirelglow;

/// <summary>A popup that is all template: found by a name instead of a class.</summary>
public sealed class CustomPopup : IngamePopup
{
    public string subTypeName = "";
    /// <summary>Further names that it answers to.</summary>
    public List<string> supportedPopups = [];

    public override string GetSubType() => subTypeName;
    public override List<string>? GetSubTypes() => supportedPopups;

    public static bool PopupExists(string subTypeName) => PopupManager.PopupExists<CustomPopup>(subTypeName);

    public static void ShowPopup(string subTypeName)
    {
        if (PopupExists(subTypeName)) PrefabLibrary.GetPreloadedPopup<CustomPopup>(0, subTypeName)?.StartAnimation();
        else Log.Error("No CustomPopup found: " + subTypeName);
    }
}
