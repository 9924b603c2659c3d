namespace Mirelglow;

/// <summary>Draws a canvas graphic anew in every frame, for effects that change it.</summary>
public sealed class SetDirty : Component
{
    public Widget? m_graphic;

    protected override void OnFrame() => m_graphic.Alive()?.Panel?.Refresh();
}
