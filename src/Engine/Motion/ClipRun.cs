/*
 * Plays one clip on one object by turning its tracks into delegates that each write a single
 * property. Bind makes these once, at construction, through Writer and MemberWriter. Restart sets
 * the time and shows the pose; Advance moves the time, shows the new pose and has Call invoke the
 * clip's methods whose times were passed. Once HasEnded is true, Advance does nothing until the
 * next Restart. The fresh flag tells Call whether the start of a stretch counts too.
 */
using System.Globalization;
using System.Reflection;

namespace Glow;

/// <summary>One clip on one object: where it stands, and what it moves there.</summary>
sealed class ClipRun(AnimationClip clip, SceneObject target)
{
    const float Tolerance = (float)ClockState.Tolerance;

    readonly (ClipTrack Track, Action<float> Write)[] tracks = Bind(clip, target);
    // A call at the very start comes with the first step.
    bool fresh = true;

    public AnimationClip Clip => clip;
    public float Time { get; private set; }

    /// <summary>True once a clip without loop has come to its end in the direction in which it ran.</summary>
    public bool HasEnded { get; private set; }

    public void Restart(float time)
    {
        Time = Math.Clamp(time, 0, clip.Length);
        HasEnded = false;
        fresh = true;
        Show();
    }

    /// <summary>Moves on and makes every call on the way, however long the step is.</summary>
    public void Advance(float delta, bool loop)
    {
        // A step of zero still goes through while fresh, so calls at the start aren't held back by
        // stopped time.
        if (HasEnded || delta == 0 && !fresh) return;
        float from = Time, to = Time + delta;
        bool backward = delta < 0;
        // A clip no longer than the tolerance is played as one without loop, as taking off its
        // length might never bring the time below the end.
        if (loop && clip.Length > Tolerance)
        {
            // Each round plays out one pass. With length 2, a step from 1.5 by 3 aims at 4.5:
            // calls run over 1.5 to 2, then 0 to 2, and 0.5 is left for the last stretch.
            while (!target.IsDestroyed && (backward ? to < 0 : to >= clip.Length - Tolerance))
            {
                float end = backward ? 0 : clip.Length;
                Call(from, end, backward, includeEnd: true);
                to += backward ? clip.Length : -clip.Length;
                (from, fresh) = (backward ? clip.Length : 0, true);
            }
        }
        else if (backward ? to <= Tolerance : to >= clip.Length - Tolerance)
        {
            to = backward ? 0 : clip.Length;
            HasEnded = true;
        }
        // Wrapping starts a tolerance before the end, so the rest can lie just below 0.
        Time = Math.Clamp(to, 0, clip.Length);
        if (target.IsDestroyed) return;
        // Shown before the last calls, so their methods find the object at the new time.
        Show();
        Call(from, Time, backward, includeEnd: HasEnded);
    }

    void Show()
    {
        foreach (var (track, write) in tracks) write(track.Curve.Evaluate(Time));
    }

    void Call(float from, float to, bool backward, bool includeEnd)
    {
        bool withStart = fresh;
        // Cleared before the calls are made, so a Restart from within one of them can set it
        // again.
        fresh = false;
        foreach (var call in clip.Calls)
        {
            float at = Math.Clamp(call.Time, 0, clip.Length);
            // The start of a stretch is left out unless fresh, so neighbours don't share a call: a
            // step from 0.2 to 0.5 makes the one at 0.5, and the next step doesn't.
            bool due = backward
                ? (withStart ? at <= from : at < from) && at >= to
                : (withStart ? at >= from : at > from) && (at <= to || includeEnd && at >= clip.Length);
            if (!due || target.IsDestroyed) continue;
            try { target.CallByName(call.Method, call.Argument == "" ? null : call.Argument); }
            catch (Exception failure) { Log.Exception(failure, target); }
        }
    }

    static (ClipTrack, Action<float>)[] Bind(AnimationClip clip, SceneObject target)
    {
        var bound = new List<(ClipTrack, Action<float>)>();
        foreach (var track in clip.Tracks)
        {
            var part = track.Path == "" ? target : target.Child(track.Path);
            if (part == null) Log.Warning($"Clip {clip.Name}: {target.Name} has no part '{track.Path}'.", target);
            else if (Writer(part, track) is { } write) bound.Add((track, write));
            else Log.Warning($"Clip {clip.Name}: {part.Name} has no '{track.Property}'.", part);
        }
        return [.. bound];
    }

    static Action<float>? Writer(SceneObject part, ClipTrack track)
    {
        switch (track.Property)
        {
            // Each write reads the other axes anew, so tracks for single axes combine and an axis
            // without a track is left alone.
            case "position.x": return v => part.LocalPosition = part.LocalPosition with { X = v };
            case "position.y": return v => part.LocalPosition = part.LocalPosition with { Y = v };
            case "position.z": return v => part.LocalPosition = part.LocalPosition with { Z = v };
            case "angles.x": return v => part.LocalAngles = part.LocalAngles with { X = v };
            case "angles.y": return v => part.LocalAngles = part.LocalAngles with { Y = v };
            case "angles.z": return v => part.LocalAngles = part.LocalAngles with { Z = v };
            case "scale": return v => part.LocalScale = new(v);
            case "scale.x": return v => part.LocalScale = part.LocalScale with { X = v };
            case "scale.y": return v => part.LocalScale = part.LocalScale with { Y = v };
            case "scale.z": return v => part.LocalScale = part.LocalScale with { Z = v };
            case "alpha": return v => Tint.SetAlpha(part, v);
            case "color.r": return v => Tint.SetColor(part, Tint.ColorOf(part) with { R = v });
            case "color.g": return v => Tint.SetColor(part, Tint.ColorOf(part) with { G = v });
            case "color.b": return v => Tint.SetColor(part, Tint.ColorOf(part) with { B = v });
            case "active": return v => part.Active = v >= 0.5f;
            case "emitting": return part.Get<ParticleEffect>() is { } effect ? v => effect.Emitting = v >= 0.5f : null;
            // The cast drops the fraction, so 1.9 shows sprite 1.
            case "sprite": return v => ShowSprite(part, track.Sprites, (int)v);
            default: return MemberWriter(part, track.Property);
        }
    }

    static void ShowSprite(SceneObject part, List<Sprite> sprites, int index)
    {
        if (index < 0 || index >= sprites.Count) return;
        if (part.Get<SpriteRenderer>().Alive() is { } renderer) renderer.Sprite = sprites[index];
        else if (part.Get<Sprite2DWidget>().Alive() is { } widget) widget.Sprite = sprites[index];
    }

    static Action<float>? MemberWriter(SceneObject part, string property)
    {
        int dot = property.IndexOf('.');
        if (dot < 0) return null;
        Component? component = null;
        // Compares the class name without its namespace; the first such component wins.
        foreach (var candidate in part.Components)
            if (candidate.GetType().Name == property[..dot]) component ??= candidate;
        if (component == null) return null;
        const BindingFlags Anywhere = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        string name = property[(dot + 1)..];
        var member = component.GetType().GetField(name, Anywhere) ?? (MemberInfo?)component.GetType().GetProperty(name, Anywhere);
        return member is FieldInfo field ? Write(field.FieldType, field.SetValue)
            : member is PropertyInfo fact ? Write(fact.PropertyType, fact.SetValue) : null;

        // Bools switch at 0.5. Other types go through Convert, which rounds to whole numbers: 1.9
        // gives an int 2, where the sprite track would give 1.
        Action<float> Write(Type type, Action<object?, object?> set) => type == typeof(bool)
            ? v => set(component, v >= 0.5f)
            : v => set(component, Convert.ChangeType(v, type, CultureInfo.InvariantCulture));
    }
}
