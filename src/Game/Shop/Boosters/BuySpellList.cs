namespace Mirelglow;

/// <summary>The boosters that the shop sells: in a level, those that are of use in it.</summary>
public sealed class BuySpellList : ShopList
{
    /// <summary>Copied for each row.</summary>
    public required BuySpellButton button;
    [NotStored] public List<BuySpellButton> buySpellButtonList = [];
    /// <summary>In place of all that the economy has.</summary>
    public List<SpellKind> showOnlySpells = [];
    /// <summary>Else only while a level is played.</summary>
    public bool alwaysShowBoosters;

    public static bool IsBoosterNeededInWorldmap(SpellKind kind) => kind != SpellKind.AddTime;

    public void Close() => onClose?.Invoke();

    protected override void AddRows()
    {
        button.Owner.Active = false;
        foreach (var kind in (showOnlySpells.Count > 0 ? showOnlySpells : The.rubySetup.GetBoosters()).Where(IsListed))
        {
            buySpellButtonList.Add(AddRow(button));
            buySpellButtonList[^1].InitButton(kind, Close);
        }
    }

    bool IsListed(SpellKind kind) =>
        GameLogicAbstract.GameInProgress()
            ? The.gameLogicAbstract!.IsSpellNeededInLevel(kind)
            : alwaysShowBoosters && IsBoosterNeededInWorldmap(kind);
}
