namespace Mirelglow;

/// <summary>Opens the list of the maker's other games. It is there only when a server offers one.</summary>
public class MoreGamesButton : SimpleButton, IClickListener
{
    /// <summary>The list counts as a popup.</summary>
    public static bool IsMoreGamesPopupShown() => Current<MoreGamesManager>.Value is { IsOpen: true };

    protected override void OnCreated() => Sync();

    public override void Sync() => Owner.Active = TarvikHelper.ShowMoreGames();
    public void Remove() => Owner.Active = false;

    public void OnClick()
    {
        StatisticCollector.SendEventHit("More Games", "Click", "", -1);
        MoreGamesManager.Instance.Show();
    }
}
