using System.Numerics;

namespace Mirelglow;

/// <summary>The part of a popup that slides in and out. It makes room for a side panel.</summary>
public sealed class MainPanel : Component
{
    /// <summary>The child that moves aside.</summary>
    public SceneObject? offsetObject;

    /// <summary>Half the strip away from it.</summary>
    public void Sync(SidePanel sidePanel)
    {
        if (offsetObject == null)
        {
            Log.Error("No offset found!", this);
            return;
        }
        offsetObject.LocalPosition = sidePanel.shown ? -sidePanel.Outward * (sidePanel.size / 2) : Vector3.Zero;
    }

    /// <summary>Takes over the depth of another popup's main panel.</summary>
    public void SetDepth(MainPanel? mainPanel)
    {
        var own = offsetObject.Alive()?.Get<Widget>();
        var other = mainPanel.Alive()?.offsetObject.Alive()?.Get<Widget>();
        string? missing = mainPanel == null ? "main panel is null"
            : offsetObject == null ? "offsetObject is null"
            : mainPanel.offsetObject == null ? "mainPanel.offsetObject is null"
            : own == null ? "currentWidget is null"
            : other == null ? "mainPanelWidget is null" : null;
        if (missing != null) Log.Error(missing, this);
        else own!.Depth = other!.Depth;
    }
}
