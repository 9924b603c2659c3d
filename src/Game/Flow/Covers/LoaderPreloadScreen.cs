namespace Mirelglow;

/// <summary>A background fades in, with a spinner on it.</summary>
public sealed class LoaderPreloadScreen : ProgressPreloadScreen
{
    const float OpenDelay = 1;

    public required Widget Background;

    protected override void _StartAnimation()
    {
        Detach();
        HideProgress();
        Fade(Background, 0, 1, CloseAnimationTime).OnFinished.SetOnce(() =>
        {
            ShowProgress(static () => { });
            LoadStarted();              // the spinner need not stand there first
        });
    }

    protected override void _EndAnimation()
    {
        GuiBase.ResizeScreen();
        HideProgress(OpenAnimationTime, OpenDelay);
        Fade(Background, 1, 0, OpenAnimationTime, OpenDelay).OnFinished.SetOnce(Finish);
    }
}
