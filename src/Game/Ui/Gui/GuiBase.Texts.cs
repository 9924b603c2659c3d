using System.Numerics;

namespace Mirelglow;

// Words and numbers that rise from the board and fade.
public static partial class GuiBase
{
    const int MaxFloatingTexts = 24;

    /// <summary>The one asked for longest ago comes first.</summary>
    public static List<TextAnimation> floatingTextList => Shared.FloatingTexts;

    /// <summary>The texts of an earlier scene went with it.</summary>
    public static void ResetFloatingTextList()
    {
        Shared.FloatingTexts = [];
        Shared.BigTextSpawned = false;
    }

    public static bool bigTextSpawned => Shared.BigTextSpawned;

    /// <summary>Large words in the middle; none while others are shown.</summary>
    public static TextAnimation? SpawnBigText(string text, Action? onFinishAction, float animDuration)
    {
        if (bigTextSpawned) return null;
        Shared.BigTextSpawned = true;
        try
        {
            var big = AddChild(GetPopupParent()!, GuiPrefabs!.floatingTextRedPrefab!);
            big.StartAnimation(follow: true);
            big.animDuration = animDuration;
            big.SetText(text, resetAlpha: true);
            big.onFinished = () =>
            {
                Shared.BigTextSpawned = false;
                onFinishAction?.Invoke();
            };
            return big;
        }
        catch (Exception failure)
        {
            // One text that fails must not end all later ones.
            Shared.BigTextSpawned = false;
            Log.Exception(failure);
            return null;
        }
    }

    /// <summary>A number that rises from its place in the scene, such as a score.</summary>
    public static TextAnimation? SpawnColoredText(Vector3 position, int amount, int colorIndex,
        int multiplier, TextAnimation? specialTemplate)
    {
        if (GetFloatingText(specialTemplate) is not { } text)
        {
            Log.Error("No text animation found");
            return null;
        }
        text.SetPosition(position);
        text.SetColor(colorIndex);
        text.StartAnimation(follow: false);
        text.SetText(multiplier < 2 ? Numbers.Write(amount) : $"{Numbers.Write(amount)} [ffffffaa]×{multiplier}[-]", resetAlpha: true);
        return text;
    }

    /// <summary>An idle text, a new one, or the oldest when all are in use.</summary>
    public static TextAnimation? GetFloatingText(TextAnimation? specialTemplate)
    {
        if (GuiPrefabs?.floatingTextPrefab.Alive() is not { } usual || GetPopupParent() is not { } parent)
        {
            Log.Error("The template of floating texts is missing.");
            return null;
        }
        var texts = floatingTextList;
        int free = texts.FindLastIndex(static text => text.IsIdle());
        if (free < 0 && texts.Count < MaxFloatingTexts)
        {
            texts.Add(AddChild(parent, specialTemplate.Alive() ?? usual));
            // In use from now on, not from the next frame: many scores come at once.
            texts[^1].Reset();
            return texts[^1];
        }
        var chosen = texts[Math.Max(free, 0)];
        texts.Remove(chosen);
        texts.Add(chosen);
        chosen.Reset();
        return chosen;
    }
}
