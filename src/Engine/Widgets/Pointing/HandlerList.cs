using System.Reflection;

namespace Glow;

/// <summary>
/// What runs when something happens to a widget. Usually one owner sets it; several may add to it.
/// Calls go over the list in force when they began.
/// </summary>
[Data]
public sealed class HandlerList
{
    // Replaced, never changed, so a running call keeps its own list.
    [Stored] Handler[] handlers = [];

    public int Count => handlers.Length;

    /// <summary>Replaces all that was in the list.</summary>
    public void Set(Action action) => handlers = [new(action)];
    public void SetOnce(Action action) => handlers = [new(action) { Once = true }];
    public void Add(Action action) => handlers = [.. handlers, new(action)];
    public void AddOnce(Action action) => handlers = [.. handlers, new(action) { Once = true }];

    public void Remove(Action action)
    {
        int i = Array.FindIndex(handlers, handler => handler.Action == action);
        if (i >= 0) handlers = [.. handlers[..i], .. handlers[(i + 1)..]];
    }

    public void Clear() => handlers = [];

    internal void ClearOnce()
    {
        if (Array.Exists(handlers, static handler => handler.Once)) handlers = Array.FindAll(handlers, static handler => !handler.Once);
    }

    /// <summary>Content's entry: unlike an action, it is copied with its object and then points into the copy.</summary>
    public void Bind(Component target, string method) => handlers = [.. handlers, new(target, method)];

    public void Raise(Entity? context = null)
    {
        var all = handlers;
        for (int i = 0; i < all.Length; i++)
        {
            var handler = all[i];
            if (handler.Once)
            {
                // Out before it runs: the same event raised inside must not run it twice.
                if (handler.Spent) continue;
                handler.Spent = true;
                handlers = Array.FindAll(handlers, other => other != handler);
            }
            try { handler.Run(); }
            catch (Exception failure) { Log.Exception(failure, context); }
        }
    }

    [Data]
    sealed class Handler
    {
        [Stored] readonly Component? target;
        [Stored] readonly string method = "";
        Action? action;

        public Handler() { }
        public Handler(Action action) => this.action = action;
        public Handler(Component target, string method) => (this.target, this.method) = (target, method);

        public bool Once { get; init; }
        public bool Spent { get; set; }
        public Action? Action => action;

        public void Run()
        {
            if (action == null)
            {
                // A copy of an action's entry is empty: code speaks to the original only.
                if (target == null) return;
                const BindingFlags Anywhere = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
                var found = target.GetType().GetMethod(method, Anywhere, [])
                    ?? throw new MissingMethodException($"{target} has no method '{method}' without arguments.");
                action = found.CreateDelegate<Action>(target);
            }
            if (target is not { IsDestroyed: true }) action();
        }
    }
}
