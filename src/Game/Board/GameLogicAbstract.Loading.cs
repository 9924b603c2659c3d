/*
 * Gives boards their basic lifecycle hooks; destroying one lets the screen go to sleep again.
 */
namespace Mirelglow;

public abstract partial class GameLogicAbstract
{
    protected override void OnCreated() => throw new NotImplementedException();
    protected override void OnSceneStart() => throw new NotImplementedException();
    protected override void OnDestroyed() => Screen.KeepAwake = false;
    protected override void OnImmediateGui() { }
}
