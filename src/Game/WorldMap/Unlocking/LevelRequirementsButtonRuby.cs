/*
 * Compares the rubies owned with a level's requirement on each Sync, and offers the shop while
 * they fall short; they are a threshold, which the inherited UnlockLevel does not charge.
 */
namespace Mirelglow;

/// <summary>The player must own so many rubies.</summary>
public sealed class LevelRequirementsButtonRuby : LevelRequirementsButton
{
    public LabelWidget? rubyPanelName, rubyPanelDescr;
    public Button? RubyButton;

    protected override Button? ActionButton => RubyButton;

    public override void Sync(LevelConfigAbstract level)
    {
        base.Sync(level);
        // Offer returns false once it has hidden the object, so the texts are left alone.
        if (!Offer(levelRequirements.IsRuby, levelRequirements.FitsRuby(), Buy)) return;
        rubyPanelName?.Text = Localization.Format("rubyPanelName", Wealth.Get(WealthType.RUBIES), levelRequirements.ruby);
        rubyPanelDescr?.Text = Localization.Format("rubyPanelDescr", levelRequirements.ruby);
    }

    public void Buy() => PopupManager.OpenShop(ShopFocusType.Ruby, null);
}
