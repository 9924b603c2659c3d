namespace Mirelglow;

/// <summary>Every level is won.</summary>
public static class CompletedGamePopup
{
    public static void ShowPopup() => ConfirmPopup.ShowPopup(Localization.Get("GameCompletedHeader"), null);
}
