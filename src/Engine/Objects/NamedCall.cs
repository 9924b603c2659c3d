using System.Collections.Concurrent;
using System.Reflection;

namespace Glow;

/// <summary>Public methods that content and messages name.</summary>
static class NamedCall
{
    static readonly ConcurrentDictionary<(Type, string), MethodInfo[]> methods = new();

    /// <summary>The method that takes this argument, else the one that takes none; without an argument the other way round.</summary>
    public static MethodInfo? Find(Type type, string name, object? argument)
    {
        MethodInfo? plain = null, fitting = null;
        foreach (var method in methods.GetOrAdd((type, name), static wanted => FindAll(wanted.Item1, wanted.Item2)))
        {
            var parameters = method.GetParameters();
            if (parameters.Length == 0) plain = method;
            else if (argument == null ? !parameters[0].ParameterType.IsValueType : parameters[0].ParameterType.IsInstanceOfType(argument))
                fitting = method;
        }
        return argument == null ? plain ?? fitting : fitting ?? plain;
    }

    static MethodInfo[] FindAll(Type type, string name) =>
        Array.FindAll(type.GetMethods(BindingFlags.Instance | BindingFlags.Public),
            method => method.Name == name && method.GetParameters().Length <= 1);
}
