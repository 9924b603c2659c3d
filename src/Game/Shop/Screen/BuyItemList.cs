namespace Mirelglow;

/// <summary>Everything that the economy sells for rubies, whatever is being played.</summary>
public sealed class BuyItemList : ShopList
{
    /// <summary>Copied for each row.</summary>
    public required BuyScreenItemButton button;
    /// <summary>Rows of the template's own, above and below the others.</summary>
    public List<SceneObject> buttonsBefore = [], buttonsAfter = [];
    [NotStored] public List<BuyScreenItemButton> buyScreenButtonList = [];

    public void ClosePopup() => onClose?.Invoke();

    protected override void AddRows()
    {
        button.Owner.Active = false;
        foreach (var item in The.rubySetup.GetBuyItemsList())
        {
            buyScreenButtonList.Add(AddRow(button));
            buyScreenButtonList[^1].InitButton(item, ClosePopup);
        }
        foreach (var first in buttonsBefore) first.SiblingIndex = 0;
        foreach (var last in buttonsAfter) last.SiblingIndex = last.Parent!.Children.Count - 1;
    }
}
