namespace Mirelglow;

/// <summary>Opens a page on privacy. It is there only where the local settings name one.</summary>
public sealed class OpenTarvikPrivacyPolicyURL : Component, IClickListener
{
    /// <summary>The partner studio's page instead of the maker's.</summary>
    public bool feldane;

    string Page => LocalSettings.Get(feldane ? "partnerPrivacyUrl" : "privacyPolicyUrl");

    protected override void OnCreated() => Owner.Active = Page != "";

    public void OnClick() => Utils.OpenURL(Page);
}
