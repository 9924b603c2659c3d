using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>What all screens do with buttons, texts, icons and delays.</summary>
public static partial class UIUtils
{
    /// <summary>Covers with a camera of their own stand here, far from every scene.</summary>
    public static readonly Vector3 CoverPlace = new(20000);

    public enum KitButtonState { Normal = 0, Hover = 1, Press = 2, Disabled = 3 }

    /// <summary>Texts by key, on the object's label or the first one below it.</summary>
    public static void Localize(SceneObject target, [TextKey] string key)
    {
        if ((target.Get<LabelWidget>() ?? target.InChildren<LabelWidget>(inactiveToo: true)) is not { } label) return;
        var localize = label.Owner.GetOrAdd<Localize>();
        localize.Key = key;
        localize.Apply();
    }

    public static void Localize(LabelWidget? label, [TextKey] string key)
    {
        if (label == null) Log.Error("Label is null for translating to key: " + key);
        else Localize(label.Owner, key);
    }

    public static void SetKitCameraEventType(UiEventKind eventType)
    {
        if (Stage.First<UiRoot>() is { } root) root.EventKind = eventType;
        else Log.Error("UiUtils: No Kit Camera found !");
    }

    /// <summary>Only such addresses are asked for a picture.</summary>
    public static bool CorrectUrl(string? url) => !string.IsNullOrEmpty(url) && !url.Contains(".gif", StringComparison.Ordinal);

    /// <summary>False for a template.</summary>
    public static bool IsGameObjectOnScene(SceneObject target) => !target.IsTemplate;

    /// <summary>In world units of the main camera.</summary>
    public static float GetCameraHeight() => 2 * (Camera.Main?.Size ?? 0);
    public static float GetCameraWidth() => GetCameraHeight() * ScreenSizeListener.GetScreenKoef();

    /// <summary>Measures the widget and all below it afresh.</summary>
    public static void UpdateChildrenAnchors(Widget widget)
    {
        widget.ResetAndUpdateAnchors();
        UpdateChildrenAnchors(widget.Owner);
    }

    public static void UpdateChildrenAnchors(SceneObject target)
    {
        foreach (var widget in target.AllInChildren<Widget>(inactiveToo: true)) widget.ResetAndUpdateAnchors();
    }

    public static bool IsEngineIPhonePlayer() => Device.Facts.Kind == PlatformKind.IOS;
    public static Vector2 GetPivotOffset(Pivot pivot) => pivot.Offset();

    public static Color SetAlpha(Color color, float alpha) => color.WithAlpha(alpha);

    /// <param name="alpha">0 or 1; it is no part of 255.</param>
    public static Color SetColorAlpha(Color color, int alpha) => color.WithAlpha(alpha);

    public static void AnimateColorTo(SpriteRenderer sprite, Color color, float seconds) =>
        ValueTween.ColorTo(sprite.Owner, color, seconds);

    public static void AnimateColorTo(Sprite2DWidget? sprite, Color color, float seconds) =>
        sprite.Alive()?.StartRoutine(ColorRoutine(sprite!, color, seconds));

    static IEnumerator ColorRoutine(Widget widget, Color target, float seconds)
    {
        var source = widget.Color;
        float duration = Math.Abs(seconds);
        float t = 0;
        while (t <= duration)
        {
            widget.Color = Color.Lerp(source, target, duration > 0 ? t / duration : 0);
            t += (float)Clock.ScaledDelta;
            yield return null;
        }
        widget.Color = target;
    }
}
