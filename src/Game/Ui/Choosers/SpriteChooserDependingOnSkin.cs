namespace Mirelglow;

/// <summary>The picture that a skin has for something.</summary>
[Data]
public sealed class SkinSprite
{
    public Sprite? sprite;
    public Atlas? atlas;
    public string skin = "";
}

/// <summary>Left in old templates from the time of skins: it takes itself away.</summary>
public sealed class SpriteChooserDependingOnSkin : Component
{
    [NotStored] public bool destroyed;

    protected override void OnCreated()
    {
        Log.Info("Destroy this script forever!", Owner);
        Destroy(this);
        destroyed = true;
    }
}
