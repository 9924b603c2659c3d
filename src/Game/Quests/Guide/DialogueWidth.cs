namespace Mirelglow;

/// <summary>In a wide window a dialogue's frame grows and its speakers stand apart, so that the middle of the map stays in view.</summary>
public sealed class DialogueWidth : ScreenSizeListener
{
    const int Margin = 80;

    public required Widget frame;
    public required ReplicaMotion motion;
    public int least, most;

    public override void OnResize()
    {
        frame.Width = Calc.Clamp((int)GuiBase.GetUIRootWidth() - 2 * Margin, least, most);
        motion.Spread = (frame.Width - least) / 2f;
    }
}
