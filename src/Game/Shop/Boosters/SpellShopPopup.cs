namespace Mirelglow;

/// <summary>The boosters of a level in a window of their own.</summary>
public sealed class SpellShopPopup : IngamePopup
{
    public required BuySpellList buySpellList;

    public static bool PopupExists() => PopupManager.PopupExists<SpellShopPopup>();

    /// <param name="defaultSpellKind">Is sold alone where the scene has no such window.</param>
    public static void ShowPopup(SpellKind defaultSpellKind, Action? onClose)
    {
        if (PopupExists())
        {
            PrefabLibrary.Show<SpellShopPopup>(onClose);
            return;
        }
        Log.Warning("No spellshop popup found!");
        BuySpellPopup.ShowPopup(defaultSpellKind, castDialogAfterBuy: true, null);
    }

    public override bool AutofocusSetFromCode() => true;
    protected override void ManualStart() => Init();

    public void Init() => buySpellList.Init(Close);
}
