namespace Mirelglow;

/// <summary>Opens the page of a players' group. It is there only outside levels, where the page has an address and makes sense.</summary>
public abstract class GroupButton : SimpleButton, IClickListener
{
    protected abstract string Address { get; }
    protected virtual bool FitsHere => Device.Facts.Kind is PlatformKind.Android or PlatformKind.IOS;

    protected override void OnCreated()
    {
        Sync();
        LoginButtons.onChangeLoginState += Sync;
    }

    protected override void OnDestroyed() => LoginButtons.onChangeLoginState -= Sync;

    public override void Sync() => Owner.Active = Address != "" && FitsHere && !The.scenesLogic.IsGameScene();

    public void OnClick() => Utils.OpenURL(Address);
}

public sealed class FacebookGroupButton : GroupButton
{
    protected override string Address => LocalSettings.Get("facebookGroupUrl");
}

public sealed class TelegramGroupButton : GroupButton
{
    public const string Setting = "telegramGroupUrl";

    protected override string Address => LocalSettings.Get(Setting);
}

public sealed class OkGroupButton : GroupButton
{
    /// <summary>Empty: that of the local settings.</summary>
    public string okGroupUrl = "";

    protected override string Address => okGroupUrl != "" ? okGroupUrl : LocalSettings.Get(nameof(okGroupUrl));
    protected override bool FitsHere => Auth.GetCurrentPartnerKind() is PartnerKind.Ok or PartnerKind.OkAndroid;
}

/// <summary>The same link as <see cref="TelegramGroupButton"/>, on a button that never hides.</summary>
public sealed class TelegramButton : Component, IClickListener
{
    public void OnClick()
    {
        if (LocalSettings.Get(TelegramGroupButton.Setting) is { Length: > 0 } page) Utils.OpenURL(page);
    }
}
