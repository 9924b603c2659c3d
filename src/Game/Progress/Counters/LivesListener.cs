/*
 * Shows the lives by choosing one of five panels from what Wealth reports. UpdateResources tests
 * the states in a fixed order, and the first that holds decides the panel. Only the branch for
 * lives below the maximum fills the hearts and starts the countdown to the next life.
 */
namespace Mirelglow;

/// <summary>The lives as hearts, with a panel of its own for full, unlimited and premium lives.</summary>
public sealed class LivesListener : ResourcesListener
{
    public CountDown? labelCountdown, labelCountdownUnlimited;
    /// <summary>One for each life.</summary>
    public List<SpriteWidget> heartIcons = [];
    /// <summary>One of them is shown at a time.</summary>
    public SceneObject? livesPanel, livesFullPanel, unlimitedLivesPanel, unlimitedLivesForeverPanel, vipPanel;

    NumberLabel? number;

    public override ResourceType GetResourceType() => ResourceType.Life;

    protected override void OnCreated()
    {
        // Made before the base runs, so an update called from there would already find it. Without
        // a small label it stays null and SetText does nothing.
        if (labelSmall != null) number = new NumberLabel(labelSmall);
        base.OnCreated();
    }

    public override void UpdateResources(bool instant)
    {
        // The order ranks the states: a premium player who also has unlimited lives sees the
        // premium panel.
        if (Wealth.IsPremiumAccount()) Show(vipPanel);
        else if (Wealth.HasUnlimitedLivesForever()) Show(unlimitedLivesForeverPanel);
        else if (Wealth.HasUnlimitedLives()) ShowUnlimitedLivesPanel();
        else if (Wealth.GetLives(addFakeLive: true) < Wealth.GetMaxLives()) SetLivesPanel(instant);
        else
        {
            Show(livesFullPanel);
            // A full count is set at once, even when the caller asked for a running number.
            SetText(Wealth.GetMaxLives(), instant: true);
        }
    }

    /// <summary>
    /// Panels that aren't set are skipped; if the wanted one is null, the others are all hidden.
    /// </summary>
    void Show(SceneObject? panel)
    {
        foreach (var each in (ReadOnlySpan<SceneObject?>)
        [
            livesPanel, livesFullPanel, unlimitedLivesPanel, unlimitedLivesForeverPanel, vipPanel,
        ])
            if (each != null) each.Active = each == panel;
    }

    void ShowUnlimitedLivesPanel()
    {
        Show(unlimitedLivesPanel);
        // Without an end time the panel still shows, but its countdown isn't started.
        if (Wealth.GetEnchantExpiration(WealthType.UNLIMITED_LIVES) is { } end) StartToEnd(labelCountdownUnlimited, end);
    }

    /// <summary>A full heart for each life, and empty ones for the rest.</summary>
    public static void ShowHearts(List<SpriteWidget> hearts, int lives)
    {
        // With five hearts and three lives, hearts 0 to 2 are full and 3 and 4 empty. Lives beyond
        // the number of hearts don't show.
        for (int i = 0; i < hearts.Count; i++) hearts[i].SpriteName = i < lives ? "icon-life" : "icon-life-empty";
    }

    void SetLivesPanel(bool instant)
    {
        Show(livesPanel);
        int lives = Wealth.GetLives(addFakeLive: true);
        ShowHearts(heartIcons, lives);
        SetText(lives, instant);
        StartToNextLife(labelCountdown);
    }

    void SetText(int value, bool instant)
    {
        if (instant) number?.Set(number.TextOf(value));
        else number?.RunTo(value);
    }

    protected override void OpenSource() =>
        PopupManager.OpenShop(Wealth.IsPremiumAccount() ? ShopFocusType.Life : ShopFocusType.PremiumAccount, null);
}
