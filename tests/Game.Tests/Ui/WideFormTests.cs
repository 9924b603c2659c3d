namespace Mirelglow.Tests;

public class WideFormTests
{
    static readonly (int, int) tall = (720, 1280), wide = (1366, 768);

    [Test]
    public void An_open_popup_follows_its_window_as_if_it_had_opened_there()
    {
        var faults = SamplesWithWideForm().AsParallel().SelectMany(FaultsOf).ToList();
        Assert.That(faults, Is.Empty, () => string.Join('\n', faults));
    }

    static IEnumerable<string> FaultsOf(string sample) =>
    [
        .. Look(sample, tall, wide).Except(Look(sample, wide)).Take(3).Select(part => $"{sample} made wide: {part}"),
        .. Look(sample, wide, tall).Except(Look(sample, tall)).Take(3).Select(part => $"{sample} made upright: {part}"),
    ];

    static string[] SamplesWithWideForm()
    {
        using var host = Host.Headless(scene: PopupSamples.Scene);
        host.Run(3);
        return
        [
            .. from sample in PopupSamples.All
               where PopupManager.GetPopup(sample.Popup, 0, false, "")?.InChildren<WideForm>(inactiveToo: true) != null
               select sample.Name,
        ];
    }

    /// <summary>Where its resting parts stand, when the window has had these sizes one after another.</summary>
    static string[] Look(string sample, params (int Width, int Height)[] windows)
    {
        using var host = Host.Headless(seed: 1, scene: PopupSamples.Scene, size: windows[0]);
        host.Run(3);
        PopupSamples.Find(sample)!();
        host.Run(90);
        foreach (var (width, height) in windows.Skip(1)) host.Resize(width, height);
        host.Run(90);
        var parts = IngamePopupGeneral.GetLastVisiblePopup()!.Owner.AllInChildren<Widget>();
        return [.. parts.Where(static part => part is not EmptyWidget && Rests(part.Owner)).Select(Describe)];
    }

    static string Describe(Widget part)
    {
        var at = GuiBase.UIRoot2D!.Owner.ToLocal(part.WorldCorners[0]);
        return $"{part.Owner.Parent!.Name}/{part.Name} {part.Width} x {part.Height} at {MathF.Round(at.X / 4)} {MathF.Round(at.Y / 4)}";
    }

    static bool Rests(SceneObject part)
    {
        for (var above = part; above != null; above = above.Parent)
            if (above.GetAll<Tween>().Exists(static tween => tween.Enabled)) return false;
        return true;
    }
}
