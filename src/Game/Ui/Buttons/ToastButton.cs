/*
 * Shows a downloaded picture as a button: SetUrl starts StartDownload on the current instance,
 * which ends in SetTexture or, for a bad address or a missing picture, in Disable.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>A button with a picture from the server; hidden until it has come.</summary>
public sealed class ToastButton : SimpleButton, IClickListener
{
    public TextureWidget? buttonTexture;
    [NotStored] public Texture? mTex;

    public static ToastButton? instance => Current<ToastButton>.Value;

    protected override void OnCreated()
    {
        Current<ToastButton>.Value = this;
        Disable();
    }

    protected override void OnDestroyed() => Current<ToastButton>.Leave(this);

    public void Disable() => Owner.Active = false;

    public static void SetUrl(string imagePath)
    {
        // Run through CommonScript, as the button's own object is inactive until a picture
        // arrives. Without an instance the call does nothing.
        if (instance is { } button) CommonScript.StartCoroutine(button.StartDownload(imagePath));
    }

    public IEnumerator StartDownload(string imagePath)
    {
        if (!UIUtils.CorrectUrl(imagePath))
        {
            Log.Info("Wrong texture for toast: " + imagePath);
            Disable();
            yield break;
        }
        var download = Net.Get(imagePath);
        yield return download;
        // The button may have been destroyed while the download ran.
        if (IsDestroyed) yield break;
        // A failure is only logged; what ReadPicture returns decides whether the button shows.
        if (download.Reply.Failure is { } failure) Log.Info(failure);
        mTex = download.Reply.ReadPicture();
        if (mTex != null) SetTexture();
        else Disable();
    }

    public void SetTexture()
    {
        Owner.Active = true;
        if (buttonTexture == null || mTex == null) return;
        buttonTexture.Texture = mTex;
        buttonTexture.Size = new(mTex.Width, mTex.Height);
    }

    public void OnClick() { }
}
