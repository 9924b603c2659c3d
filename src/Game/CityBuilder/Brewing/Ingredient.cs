namespace Mirelglow;

/// <summary>One collectible of a recipe: its picture, and whether the player has enough of it.</summary>
public sealed class Ingredient : Component, IPressListener
{
    public CollectibleKind collectibleKind;
    public int amount;
    public SpriteWidget? icon;
    public PriceTag? tag;
    public bool showZeroText = true;

    public event Action<Ingredient>? Touched;

    int Held => CitybuilderInterface.GetCollectibleCount(collectibleKind);
    public int Missing => Math.Max(0, amount - Held);

    public void Show(CollectibleKind kind, int needed)
    {
        (collectibleKind, amount) = (kind, needed);
        icon?.SpriteName = EnumText.Name(kind);
        UpdateThis();
    }

    public void UpdateThis()
    {
        tag?.Show(Held, amount);
        if (tag?.label is { } label) label.Enabled = showZeroText || Held != 0;
    }

    protected override void OnEnabled() => UpdateThis();
    protected override void OnAppFocus(bool focused) => UpdateThis();
    protected override void OnAppPaused(bool paused) => UpdateThis();

    void IPressListener.OnPress(bool down)
    {
        if (down) Touched?.Invoke(this);
    }

    /// <summary>It is on its way into the cauldron: only its picture is left, and nobody can take hold of it.</summary>
    public void Release()
    {
        tag?.Owner.Active = false;
        if (Get<BoxCollider>() is { } grip) grip.Enabled = false;
    }
}
