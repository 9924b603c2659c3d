using System.Reflection;

namespace Glow;

/// <summary>Public methods that content and messages name.</summary>
static class NamedCall
{
    static readonly Dictionary<(Type, string), MethodInfo[]> methods = [];

    /// <summary>The method that takes this argument, else the one that takes none; without an argument the other way round.</summary>
    public static MethodInfo? Find(Type type, string name, object? argument)
    {
        if (!methods.TryGetValue((type, name), out var known))
        {
            var all = type.GetMethods(BindingFlags.Instance | BindingFlags.Public);
            known = Array.FindAll(all, method => method.Name == name && method.GetParameters().Length <= 1);
            methods.Add((type, name), known);
        }
        MethodInfo? plain = null, fitting = null;
        foreach (var method in known)
        {
            var parameters = method.GetParameters();
            if (parameters.Length == 0) plain = method;
            else if (argument == null ? !parameters[0].ParameterType.IsValueType : parameters[0].ParameterType.IsInstanceOfType(argument))
                fitting = method;
        }
        return argument == null ? plain ?? fitting : fitting ?? plain;
    }
}
