/*
 * Puts one share action behind a plain button and one button for each network. SyncShareButton
 * keeps the action and hands it to the inherited Bind, which sets it on the buttons present and
 * shows the partner's own, or the plain one if that is missing.
 */
namespace Mirelglow;

/// <summary>The buttons that make a post.</summary>
public sealed class ShareButtons : NetworkButtons
{
    public Button? ShareButton, ShareButtonFb, ShareButtonOk, ShareButtonGoogle, ShareButtonVK, ShareButtonKakao;

    [NotStored] public Action? ShareAction;

    protected override Button? Plain => ShareButton;

    /// <summary>
    /// Bind takes these apart by position, so the order must stay Facebook, Ok, Google, Vk, Kakao.
    /// </summary>
    protected override (Button?, Button?, Button?, Button?, Button?) Networks =>
        (ShareButtonFb, ShareButtonOk, ShareButtonGoogle, ShareButtonVK, ShareButtonKakao);

    /// <summary>For a template that lacks them.</summary>
    public static ShareButtons Generate(SceneObject go, Button? plain, Action shareAction, Button? facebook, Button? ok, Button? google)
    {
        Log.Error("No share button present!!");
        return go.Add(new ShareButtons
        {
            ShareAction = shareAction, ShareButton = plain, ShareButtonFb = facebook, ShareButtonOk = ok, ShareButtonGoogle = google,
        });
    }

    public void SyncShareButton(Action onClick) => Bind(ShareAction = onClick, Share.CanShare());
    public void EnableShareButton(Button? button) => Enable(button);
    public void DisableMainShareButton() => ShareButton?.Owner.Active = false;
}
