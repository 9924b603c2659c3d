namespace Mirelglow.Tests;

/// <summary>The scene that knows every popup, and shows none yet.</summary>
public abstract class PopupSceneTest
{
    protected Host host;

    [SetUp]
    public void OpenScene()
    {
        host = Host.Headless(scene: PopupSamples.Scene);
        host.Run(3);
    }

    [TearDown] public void End() => host.Dispose();
}
