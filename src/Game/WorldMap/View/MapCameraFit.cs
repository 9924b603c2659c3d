using System.Numerics;

namespace Mirelglow;

/// <summary>Shows a flat map at its design size where the window allows it, and never more than there is of the map.</summary>
public sealed class MapCameraFit : ScreenSizeListener
{
    public required CampaignMapEngine map;

    /// <summary>World units that every window should show.</summary>
    public Vector2 designView = new(7.2f, 12.8f);

    public override void OnResize()
    {
        map.SetBounds();
        var whole = map.combinedBounds.Size;
        if (whole.X <= 0) return;
        float aspect = GetScreenKoef();
        float wanted = Math.Max(designView.Y, designView.X / aspect), most = Math.Min(whole.Y, whole.X / aspect);
        map.SetCameraSize(Math.Min(wanted, most) / 2);
        map.ScrollCameraBy(Vector2.Zero);
    }
}
