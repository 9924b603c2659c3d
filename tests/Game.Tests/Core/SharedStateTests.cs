using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Mirelglow.Backend;

namespace Mirelglow.Tests;

public class SharedStateTests
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly string[] harmless =
    [
        "Host.Prepare", "Log.File",                                    // set by the program before its first host
        "Log.withoutHost",
        "Items`1.none",                                                // only ever walked over
    ];

    // What a run changes belongs into Host.State or Current: a static field would outlive the host, and reach into those beside it.
    // Caches for the whole program are concurrent; a volatile field is one whose author has thought of other threads.
    [TestCase(typeof(Host))] [TestCase(typeof(GameServer))] [TestCase(typeof(The))]
    public void Runs_share_nothing_that_can_change(Type anyOfAssembly)
    {
        var shared =
            from type in anyOfAssembly.Assembly.GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.Name.StartsWith('<')
            from field in type.GetFields(BindingFlags.Static | Own)
            where !field.IsLiteral && !field.IsDefined(typeof(ThreadStaticAttribute))
                && !field.GetRequiredCustomModifiers().Contains(typeof(IsVolatile))
                && (!field.IsInitOnly || CanChange(field.FieldType, []))
            select $"{type.Name}.{field.Name.Replace("<", "").Replace(">k__BackingField", "")}";
        Assert.That(shared.Except(harmless), Is.Empty);
    }

    static bool CanChange(Type type, HashSet<Type> seen)
    {
        if (type.IsArray) return CanChange(type.GetElementType()!, seen);                          // a table, whose rows count
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsFunctionPointer || type.IsGenericParameter
            || type.IsAssignableTo(typeof(Delegate)) || !seen.Add(type))
            return false;
        if (type.IsInterface || type.IsAssignableTo(typeof(ITuple))) return type.GetGenericArguments().Any(part => CanChange(part, seen));
        if (type.Namespace!.StartsWith("System", StringComparison.Ordinal))
            return type.IsAssignableTo(typeof(IEnumerable)) && type != typeof(string) && type.Namespace != "System.Collections.Concurrent";
        for (var part = type; part != null; part = part.BaseType)
            foreach (var field in part.GetFields(BindingFlags.Instance | Own))
                if (!IsSetOnce(field) && !type.IsValueType || CanChange(field.FieldType, seen)) return true;
        return false;
    }

    static bool IsSetOnce(FieldInfo field) => field.IsInitOnly || field.Name.EndsWith(">P", StringComparison.Ordinal);   // or a constructor's parameter
}
