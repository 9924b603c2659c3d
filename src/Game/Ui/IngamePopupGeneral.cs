namespace Mirelglow;

/// <summary>The base of every popup.</summary>
public abstract class IngamePopupGeneral : Component
{
    public static bool PopupsShown() => false;

    public static void CloseAll() { }
}
