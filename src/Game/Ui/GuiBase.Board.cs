using System.Numerics;

namespace Mirelglow;

public static partial class GuiBase
{
    sealed class BoardSlots
    {
        public ScreenManager? ScreenManager;
    }

    public static ScreenManager? screenManager
    {
        get => Host.Current.State<BoardSlots>().ScreenManager.Alive();
        set => Host.Current.State<BoardSlots>().ScreenManager = value;
    }

    /// <summary>A number that rises from its place on the board.</summary>
    public static void SpawnColoredText(Vector3 position, int amount, int colorIndex, int multiplier, SceneObject? specialTemplate) { }

    /// <summary>Large words over the board. False while others are shown.</summary>
    public static bool SpawnBigText(string text, Action? onFinish, float animDuration) => false;
}
