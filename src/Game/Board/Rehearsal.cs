using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Worker = System.Threading.Tasks.Task;

namespace Mirelglow;

/// <summary>
/// Whatever is done for the first time in a run is slow, and a run's first match does hundreds of things for the first time.
/// So they are done before, while the level is still covered: effects are shown far out of sight, and a worker readies the code.
/// </summary>
public sealed class Rehearsal : Component
{
    /// <summary>So many of each effect wait in their pools afterwards.</summary>
    const int PiecesOfMatch = 4;
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static
        | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Vector3 outOfSight = new(0, -1000, 0);

    /// <summary>What a match needs besides the components of the scene.</summary>
    static readonly Type[] helpers =
    [
        typeof(Cell), typeof(FlyingPoints), typeof(GuiBase), typeof(SoundUtils), typeof(ValueTween), typeof(SceneObject),
        typeof(NormalCandy), typeof(LineCandy), typeof(WrappedCandy), typeof(MegaCandy), typeof(CollectablesCandyDestroyedHandler),
    ];

    public List<SceneObject> effects = [];

    sealed class Run
    {
        public bool IsRehearsed;
    }

    protected override void OnFrame()
    {
        Enabled = false;
        var run = Host.Current.State<Run>();
        // Without a window nobody waits for a frame.
        if (run.IsRehearsed || Host.Current.Platform is MemoryPlatform || The.gameLogic is not { } board) return;
        run.IsRehearsed = true;

        Audio.PlayOnce(SoundFxManager.instance?.swapObjects, volume: 0);
        var points = new FlyingPoints(board);
        for (int i = 0; i < PiecesOfMatch; i++)
        {
            foreach (var effect in effects)
                CandyEffect.Show(effect, outOfSight)?.Get<CandyParticlesByColor>()?.SetColorKind(ColorKind.Green0);
            points.Show(12345, outOfSight + 2 * i * Vector3.UnitX, ColorKind.Green0);
        }
        points.Show(67890, outOfSight, ColorKind.Green0);
        Type[] types = [.. Stage.FindAll<Component>().Select(static component => component.GetType()).Concat(helpers)];
        Worker.Run(() => Prepare(types));
    }

    static void Prepare(Type[] types)
    {
        var done = new HashSet<Type>();
        foreach (var type in types) Prepare(type, done);
        GC.Collect(1);   // or the first collection in play has all that was loaded to go through
    }

    // Routines and lambdas are nested types.
    static void Prepare(Type? type, HashSet<Type> done)
    {
        if (type == null || type.IsGenericType || type.IsSubclassOf(typeof(Delegate)) || !done.Add(type)) return;
        foreach (var method in type.GetMethods(Own))
            if (!method.IsAbstract && !method.IsGenericMethod) RuntimeHelpers.PrepareMethod(method.MethodHandle);
        foreach (var nested in type.GetNestedTypes(Own)) Prepare(nested, done);
        if (type.BaseType?.Assembly != typeof(object).Assembly) Prepare(type.BaseType, done);
    }
}
