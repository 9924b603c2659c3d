using System.Collections;

namespace Mirelglow;

/// <summary>Runs one routine or one wait for static code and then destroys its object.</summary>
public sealed class StaticCoroutine : Component
{
    /// <summary>The last one made.</summary>
    public static StaticCoroutine? instance => Current<StaticCoroutine>.Value;

    protected override void OnCreated() => Current<StaticCoroutine>.Value = this;

    public static void Coroutine(IEnumerator routine, Action? completed = null)
    {
        if (instance is { } host) host.StartRoutine(host.Run(routine, completed));
    }

    /// <summary>Waits scaled seconds.</summary>
    public static void WaitCoroutine(float seconds, Action? completed = null) => Coroutine(WaitRoutine(seconds), completed);

    static IEnumerator WaitRoutine(float seconds)
    {
        yield return Wait.For(seconds);
    }

    IEnumerator Run(IEnumerator routine, Action? completed)
    {
        yield return StartRoutine(routine);
        completed?.Invoke();
        Destroy(Owner);
    }
}
