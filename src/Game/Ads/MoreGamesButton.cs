namespace Mirelglow;

/// <summary>Leads to the maker's other games. There are none, so it hides.</summary>
public class MoreGamesButton : SimpleButton
{
    public static bool IsMoreGamesPopupShown() => false;

    public override void Sync() => Owner.Active = false;
    public void Remove() => Owner.Active = false;
}
