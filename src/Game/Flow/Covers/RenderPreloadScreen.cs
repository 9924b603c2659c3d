/*
 * Fades in as its base does, then lies over the load with a picture of the scene. Its OnCovered
 * puts CaptureRoutine between the fade and LoadStarted, so loading begins only once the picture is
 * held. After the closing fade LetGo runs first, then LoadFinished.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>The last picture of the old scene stands still until the new one has come.</summary>
public sealed class RenderPreloadScreen : SimplePreloadScreen
{
    public SceneObject? loading;
    public LabelWidget? loadingText;
    public TextureWidget? uiTexture;
    [NotStored] public Texture? texture;

    protected override void _StartAnimation()
    {
        // Hidden until Capture has run, so that the sign is not in the picture.
        loading?.Active = false;
        IngamePopupGeneral.CloseAll();
        GuiBase.HideUI(this);
        base._StartAnimation();
    }

    protected override void OnCovered() => StartRoutine(CaptureRoutine());

    IEnumerator CaptureRoutine()
    {
        yield return Wait.EndOfFrame;
        texture = SceneView.Current.Capture();
        uiTexture?.Texture = texture;
        loading?.Active = true;
        LoadStarted();
    }

    protected override void _EndAnimation() => Fade(1, 0).OnFinished.SetOnce(() =>
    {
        LetGo();
        LoadFinished();
    });

    protected override void _SetProgress(float progress) => loadingText?.Text = Utils.Percent(progress);
}
