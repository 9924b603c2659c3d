using System.Runtime.CompilerServices;

namespace Glow.Tests;

/// <summary>Writes down every life-cycle hook that it gets, as "name.Hook".</summary>
class Diary : Component
{
    [ThreadStatic] static List<string>? lines;

    public static List<string> Lines => lines ??= [];

    /// <summary>What was written since the last call.</summary>
    public static string Read()
    {
        string text = string.Join(" ", Lines);
        Lines.Clear();
        return text;
    }

    protected void Write([CallerMemberName] string hook = "") => Lines.Add($"{Name}.{hook[2..]}");

    protected internal override void OnAttached() => Write();
    protected internal override void OnCreated() => Write();
    protected internal override void OnEnabled() => Write();
    protected internal override void OnDisabled() => Write();
    protected internal override void OnSceneStart() => Write();
    protected internal override void OnDestroyed() => Write();
}

/// <summary>A component made of single actions, so that a test shows what happens.</summary>
sealed class Acting : Component
{
    [NotStored] public Action? Started, Frame, LateFrame, Ended;

    protected internal override void OnSceneStart() => Started?.Invoke();
    protected internal override void OnFrame() => Frame?.Invoke();
    protected internal override void OnLateFrame() => LateFrame?.Invoke();
    protected internal override void OnDestroyed() => Ended?.Invoke();
}
