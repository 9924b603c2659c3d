using System.Reflection;
using System.Runtime.CompilerServices;

namespace Mirelglow.Tests;

public class SharedStateTests
{
    // What a run changes belongs into Host.State or Current: a static field would outlive the host and reach into the next one.
    [Test]
    public void The_game_has_no_writable_static_field()
    {
        var writable =
            from type in typeof(The).Assembly.GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.Name.StartsWith('<')
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsInitOnly && !field.IsLiteral
            select $"{type.Name}.{field.Name}";
        Assert.That(writable, Is.Empty);
    }
}
