namespace Mirelglow;

/// <summary>The buttons that post to a network. Not built yet: there is one for all.</summary>
public sealed class ShareButtons : Component
{
    public void SyncShareButton(Action onClick) => InChildren<Button>(inactiveToo: true)?.OnClick.Set(onClick);
}
