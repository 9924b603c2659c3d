namespace Mirelglow;

/// <summary>Keeps a list as high as its contents, up to a limit. Only beyond that it scrolls, and shows its bar.</summary>
public sealed class ListHeight : Component
{
    public required ScrollView view;
    public int least, most = 480;

    protected override void OnSceneStart() => Ui.ScreenResized += Fit;
    protected override void OnDestroyed() => Ui.ScreenResized -= Fit;

    /// <summary>For whoever has laid out the contents.</summary>
    public void Fit()
    {
        if (Get<Widget>() is not { } list) return;
        int needed = (int)MathF.Ceiling(view.ContentBounds.Height);
        list.Height = Calc.Clamp(needed, least, most);
        view.VerticalBar?.Owner.Active = needed > most;
        view.Panel.UpdateAnchors();
        UIUtils.UpdateChildrenAnchors(Owner);
        view.ResetPosition();
    }
}
