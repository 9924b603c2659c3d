namespace Mirelglow;

/// <summary>Points at the mailbox, once, when the first letter has come.</summary>
public sealed class MailTutorialBubble : Component
{
    const int DelayMilliseconds = 2000;

    bool displayed;
    double shownAt;

    protected override void OnSceneStart() => Owner.Active = false;

    protected override void OnFrame()
    {
        // Under a popup the mailbox has left the window.
        Get<Panel>()?.Alpha = IngamePopupGeneral.PopupsShown() ? 0 : 1;
        if (IngamePopupGeneral.PopupsShown()) return;
        // Whatever the player does next closes it, and does its own work all the same. It comes by itself, so it has to be seen first.
        if (Keys.WentDown(Key.Escape) || Pointer.WentDown() && Clock.Real > shownAt + Overlay.DeafSeconds) Close();
    }

    /// <summary>Players learn what rubies are first.</summary>
    public void Show()
    {
        if (displayed || Prefs.GetInt(PrefsKind.MailTutorialSeen, 0) != 0 || Prefs.GetInt(PrefsKind.RubyTutorialSeen, 0) == 0) return;
        displayed = true;
        UIUtils.SetTimeout(() => this.Alive()?.StartAnimation(), DelayMilliseconds, nameof(MailTutorialBubble));
    }

    /// <summary>While the story has the stage it waits for the next map.</summary>
    public void StartAnimation()
    {
        Owner.Active = !Storytelling.IsRunning;
        shownAt = Clock.Real;
    }

    /// <summary>The player follows the bubble; only a closed one is done.</summary>
    public void OpenMailScreen() => Owner.Active = false;

    public void CloseAnimation() => Close();

    public void Close()
    {
        Owner.Active = false;
        Prefs.SetInt(PrefsKind.MailTutorialSeen, 1);
    }
}
