/*
 * Opens the preloaded popup and has its PotionView lay out one panel for each recipe given. The
 * cross and the escape action both go to the view, which closes nothing while a panel is consumed.
 */
namespace Mirelglow;

/// <summary>The cauldron: brews potions.</summary>
public sealed class PotionPopup : IngamePopup
{
    public PotionView? view;

    public static void ShowPopup(Action? onClose) => ShowPopup([.. OpenRecipe.Potions], onClose);

    public static void ShowPopup(List<OpenRecipe> potions, Action? onClose)
    {
        if (PrefabLibrary.GetPreloadedPopup<PotionPopup>() is not { } popup) return;
        popup.onClose = onClose;
        popup.StartAnimation();
        popup.Fill(potions);
    }

    public override bool AutofocusSetFromCode() => true;

    void Fill(List<OpenRecipe> potions)
    {
        if (view == null) return;
        view.Show(potions);
        ApplyDepth(view.Owner);
        CloseCross?.OnClick.Set(view.SkipAnimation);
        SetOnEscapeAction(view.SkipAnimation);
        // The first panel whose whole price is held gets the focus; when none fits, no focus is
        // set here.
        if (view.panels.Find(panel => panel.Fits())?.button is { } brew) SetAutoFocusButton(brew.Owner);
    }

    protected override bool HidesInterface => true;
}
