namespace Glow;

/// <summary>The calls that a component can get. The first seven are repeated, so their receivers are kept in lists.</summary>
enum Hook
{
    FixedStep, Frame, LateFrame, ImmediateGui, AppPaused, AppFocus, AppQuit,

    Attached, Created, Enabled, Disabled, SceneStart, Seen, Unseen,
    PointerPress, PointerDrag, PointerRelease, PointerEnter, PointerLeave,
    ChildrenChanged, Destroyed,
}

static class Hooks
{
    public const int RepeatedCount = (int)Hook.AppQuit + 1;

    /// <summary>Calls the hook if the component has it. A failure is logged with its object and ends only this call.</summary>
    /// <param name="flag">What the hook is told: paused, focused, or whether the pointer is still over the object.</param>
    public static void Call(Component component, Hook hook, bool flag = false)
    {
        if (!component.ComponentKind.Has(hook)) return;
        try
        {
            switch (hook)
            {
                case Hook.FixedStep: component.OnFixedStep(); break;
                case Hook.Frame: component.OnFrame(); break;
                case Hook.LateFrame: component.OnLateFrame(); break;
                case Hook.ImmediateGui: component.OnImmediateGui(); break;
                case Hook.AppPaused: component.OnAppPaused(flag); break;
                case Hook.AppFocus: component.OnAppFocus(flag); break;
                case Hook.AppQuit: component.OnAppQuit(); break;
                case Hook.Attached: component.OnAttached(); break;
                case Hook.Created: component.OnCreated(); break;
                case Hook.Enabled: component.OnEnabled(); break;
                case Hook.Disabled: component.OnDisabled(); break;
                case Hook.SceneStart: component.OnSceneStart(); break;
                case Hook.Seen: component.OnSeen(); break;
                case Hook.Unseen: component.OnUnseen(); break;
                case Hook.PointerPress: component.OnPointerPress(); break;
                case Hook.PointerDrag: component.OnPointerDrag(); break;
                case Hook.PointerRelease: component.OnPointerRelease(flag); break;
                case Hook.PointerEnter: component.OnPointerEnter(); break;
                case Hook.PointerLeave: component.OnPointerLeave(); break;
                case Hook.ChildrenChanged: component.OnChildrenChanged(); break;
                case Hook.Destroyed: component.OnDestroyed(); break;
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, component);
        }
    }

    /// <summary>Calls the hook on every enabled component of an active object.</summary>
    public static void CallAll(SceneObject target, Hook hook, bool flag = false)
    {
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i].ActiveAndEnabled) Call(components[i], hook, flag);
    }
}
