namespace Mirelglow;

/// <summary>The background of a window.</summary>
public sealed class PanelBackground : Component
{
    public Widget? uiWidget;
}

/// <summary>The border of a window; decorations hang on it.</summary>
public sealed class PanelBorder : Component
{
    public enum Type { Default = 0, Big = 1 }

    public Widget? uiWidget;
    public Type PanelType;
}

/// <summary>The header of a window.</summary>
public sealed class PanelHeader : Component
{
    public SpriteWidget? uiSprite;

    public SpriteWidget? GetUISprite() => uiSprite ??= Get<SpriteWidget>();

    public void SetDepth(int depth)
    {
        if (GetUISprite() is { } sprite) sprite.Depth = depth;
    }
}

/// <summary>The foot of a window, with its buttons.</summary>
public sealed class PanelFooter : Component
{
    public SpriteWidget? background;
    public UIGridScaler? gridScaler;
    public bool addDecor;
    public SceneObject? decorPrefab;
    [NotStored] public SceneObject? decorInstance;

    public SpriteWidget? GetUISprite() => background ??= Get<SpriteWidget>();

    public void SetDepth(int depth)
    {
        if (GetUISprite() is { } sprite) sprite.Depth = depth;
    }

    public void TryAddDecorations()
    {
        if (!addDecor) DestroyNow(decorInstance);
        else if (decorInstance == null && decorPrefab != null) decorInstance = AddChild(Owner, decorPrefab);
    }

    public void Sync() => gridScaler.Alive()?.Reposition();
}
