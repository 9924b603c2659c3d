using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Lies over a map and its interface, and takes the presses that were aimed at something else: at a popup that has just gone, or at a
/// button that is still on its way back. So nothing below has to ask whether a press was meant for it. They move the map all the same.
/// </summary>
public sealed class StrayPresses : SceneCollider, IPressListener
{
    /// <summary>Over the interface and the story's note, below all popups.</summary>
    const int PanelDepth = 12;

    readonly List<SceneCollider> parts = [];
    InterfaceZoom? hud;

    public static void Watch(InterfaceZoom hud)
    {
        if (GuiBase.UIRoot2D is not { } root) return;
        var guard = new SceneObject(nameof(StrayPresses), root.Owner) { Layer = root.Owner.Layer };
        guard.Add<Panel>().Depth = PanelDepth;
        guard.Add<StrayPresses>().hud = hud;
    }

    protected override void OnFrame()
    {
        if (Pointer.WentDown() && GuiBase.UIRoot2D is { } root) IngamePopupGeneral.NotePress(root.ScreenToWorld(Pointer.Position));
    }

    protected override bool Covers(Vector2 point)
    {
        if (IngamePopupGeneral.PopupsShown()) return true;
        if (hud.Alive() is not { } interfaceNow) return false;
        var place = Owner.ToWorld(new Vector3(point, 0));
        if (IngamePopupGeneral.IsClickedOn(place)) return true;
        bool isLate = IngamePopupGeneral.HasJustStoodAt(place);
        return interfaceNow.IsMoving
            ? isLate || HasPartAt(interfaceNow, place) || HasPartAt(interfaceNow, interfaceNow.Follow(place))
            : isLate && !HasPartAt(interfaceNow, place);
    }

    bool HasPartAt(InterfaceZoom of, Vector3 place)
    {
        parts.Clear();
        of.Owner.AllInChildren(parts);
        foreach (var part in parts)
            if (part.Enabled && part.Contains(place)) return true;
        return false;
    }

    void IPressListener.OnPress(bool down)
    {
        if (down) CampaignMapEngine.instance?.BeginDrag();
    }
}
