namespace Mirelglow;

/// <summary>Opens a page on privacy, where the local settings name one.</summary>
public sealed class OpenTarvikPrivacyPolicyURL : Component, IClickListener
{
    /// <summary>The partner studio's page instead of the maker's.</summary>
    public bool feldane;

    public void OnClick()
    {
        if (LocalSettings.Get(feldane ? "partnerPrivacyUrl" : "privacyPolicyUrl") is { Length: > 0 } page) Utils.OpenURL(page);
    }
}
