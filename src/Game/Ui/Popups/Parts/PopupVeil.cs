namespace Mirelglow;

/// <summary>
/// Lies below all popups and keeps the scene evenly dark while one popup hands over to the next: it makes up for what
/// their own shades lack as they fade.
/// </summary>
public sealed class PopupVeil : Component
{
    const float LiftPerSecond = 4;

    public required Widget veil;

    // How dark the scene is: 0 is clear, 1 is covered.
    float darkness;

    protected override void OnLateFrame()
    {
        float clear = 1, held = 0;
        var popups = IngamePopupGeneral.popups;
        for (int i = 0; i < popups.Count; i++)
        {
            var background = popups[i].windowBackgroundCloser.Alive();
            if (background is not WindowBackgroundCloser { ActiveAndEnabled: true, uiWidget: { } shade } closer) continue;
            clear *= 1 - shade.FinalAlpha;
            if (popups[i].popupShown || popups[i].MayBeFollowed) held = Math.Max(held, closer.originalAlpha);
        }
        if (darkness > held) darkness = Math.Max(held, darkness - LiftPerSecond * (float)Clock.RealDelta);
        darkness = Math.Max(darkness, 1 - clear);
        float alpha = clear > 0 ? 1 - (1 - darkness) / clear : 0;
        if (veil.Alpha != alpha) veil.Alpha = alpha;
    }
}
