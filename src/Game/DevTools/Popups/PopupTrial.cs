namespace Mirelglow;

/// <summary>Opens one sample in a run without a window, reads it as a player would, closes it, and notes what is wrong with it.</summary>
sealed class PopupTrial(Host host, PopupSample sample)
{
    /// <summary>Frames that any popup needs to come or go.</summary>
    const int Motion = 30;
    const int FramesBetweenLooks = 10, TriesToClose = 20;
    /// <summary>In units of the interface: 14 pixels on a laptop of 1366 x 768.</summary>
    const float SmallestWideText = 17.5f;

    readonly List<string> faults = [];
    readonly Dictionary<LabelWidget, (float Size, string Text)> textSizes = [];
    IngamePopupGeneral? popup;

    public IEnumerable<string> Faults => host.Log.UnexpectedErrors.Select(error => $"logs \"{error.Text}\"").Concat(faults).Distinct();

    /// <summary>Shows it for so many frames. Its labels are read all the while, for some come late and some do not stay.</summary>
    public void Watch(int frames)
    {
        try { sample.Show(); }
        catch (Exception failure) { Log.Exception(failure); }
        // Some open only when the server has answered.
        for (int frame = 0; frame < Motion && IngamePopupGeneral.GetAllPopupCount() == 0; frame++) host.Run();
        popup = IngamePopupGeneral.GetLastVisiblePopup();
        if (popup?.GetType() != sample.Popup) faults.Add($"shows {popup?.GetType().Name ?? "nothing"}");
        for (int frame = 1; frame <= frames; frame++)
        {
            host.Run();
            if (popup == null || frame < Motion || frame % FramesBetweenLooks != 0) continue;
            var shown = popup.Owner.AllInChildren<Widget>().FindAll(static widget => widget.FinalAlpha >= 0.01f);
            foreach (var label in shown.OfType<LabelWidget>().Where(static label => !label.IsLegible))
                faults.Add(
                    $"the text does not fit {PathOf(label)} ({label.Width} x {label.Height}): \"{label.Text.ReplaceLineEndings(" ")}\"");
            if (WideForm.IsDue) MeasureTexts(shown.OfType<LabelWidget>());
            if (frame == Motion) CheckPlaces(shown);
        }
        faults.AddRange(textSizes.Where(static text => text.Value.Size < SmallestWideText)
            .Select(text => $"{text.Value.Text} is too small for a wide window, {text.Value.Size:0.0} of {SmallestWideText} units"));
    }

    /// <summary>With the back key, or else with a press. Some popups take their time, and some go by themselves.</summary>
    public void Close()
    {
        foreach (string part in IsThere ? sample.Answer : []) host.Input.Tap(popup!.Owner.Child("Main/Frame/" + part)!);
        for (int i = 0; i < TriesToClose && IsThere; i++)
        {
            if (i % 2 == 0) host.Input.Back();
            else Press();
            for (int frame = 0; frame < Motion && IsThere; frame++) host.Run();
        }
        if (IsThere) faults.Add("cannot be closed");
        host.Run(2);
    }

    /// <summary>The parts of a resting popup that reach out of the window.</summary>
    public static IEnumerable<Widget> Outside(IEnumerable<Widget> parts) => parts.Where(part => !MayLeaveWindow(part) && !IsInWindow(part));

    bool IsThere => popup != null && popup.Owner.Active;

    // Its default button, or one that it has, or the dark behind it.
    void Press()
    {
        var target = popup!.GetAutoFocusButton() ?? popup.InChildren<Button>().Alive()?.Owner ?? popup.Owner;
        var place = HostInput.PlaceOf(target);
        host.Input.Tap(place.X, place.Y);
    }

    void CheckPlaces(List<Widget> shown) => faults.AddRange(Outside(shown).Select(part => $"{PathOf(part)} leaves the window"));

    // At their largest, for some texts grow as they come.
    void MeasureTexts(IEnumerable<LabelWidget> shown)
    {
        float unit = GuiBase.UIRoot2D!.Owner.WorldScale.Y;
        foreach (var label in shown)
            if (label.Text != "" && label.PrintedSize * label.Owner.WorldScale.Y / unit is var size
                && size > textSizes.GetValueOrDefault(label).Size)
                textSizes[label] = (size, $"{PathOf(label)}, \"{label.Text}\",");
    }

    // The dark and the light behind the frame, what flies in from outside, and what scrolls.
    static bool MayLeaveWindow(Widget part) =>
        part is EmptyWidget || part.FinalAlpha < 0.01f || part.Depth < -2 || part.Get<TweenPosition>() is { Enabled: true }
        || part.Get<WindowBackgroundCloserCanvas>() != null || part.InParents<ScreenCover>() != null
        || part.InParents<Animator>() != null || part.InParents<CardStrip>() != null || part.InParents<ScrollView>() != null;

    static bool IsInWindow(Widget part)
    {
        foreach (var corner in part.WorldCorners)
            if (GuiBase.UIRoot2D!.WorldToScreen(corner) is var place
                && (place.X < -1 || place.X > Screen.Width + 1 || place.Y < -1 || place.Y > Screen.Height + 1))
                return false;
        return true;
    }

    string PathOf(Component part)
    {
        string path = part.Name;
        for (var above = part.Owner.Parent; above != null && above != popup!.Owner; above = above.Parent) path = $"{above.Name}/{path}";
        return path;
    }
}
