namespace Glow;

/// <summary>
/// Text keys that the game puts together, such as "ItemKind" with the name of a kind. The content check makes one of each
/// such class and asks for a text of every key.
/// </summary>
public interface IComposedTextKeys
{
    IEnumerable<string> Keys { get; }
}
