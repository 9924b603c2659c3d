namespace Mirelglow;

/// <summary>Shows the sign of the partner's network on its sprite, and hides it where there is none.</summary>
public sealed class SocialNetworkIcon : Component
{
    protected override void OnEnabled()
    {
        if (Share.GetPartnerShareIcon() is { Length: > 0 } icon) Get<SpriteWidget>()?.SpriteName = icon;
        else Owner.Active = false;
    }
}
