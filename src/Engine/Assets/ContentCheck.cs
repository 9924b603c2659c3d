namespace Glow;

/// <summary>
/// A part of the game that knows how some of the content must look, such as its levels. The content build makes one of
/// each such class and calls it.
/// </summary>
public interface IContentCheck
{
    /// <param name="folder">The folder content/ as it was written.</param>
    void Check(string folder, IContentIndex index, ContentFault fault);
}

/// <summary>
/// Text keys that the game puts together, such as "ItemKind" with the name of a kind. The content check makes one of each
/// such class and asks for a text of every key.
/// </summary>
public interface IComposedTextKeys
{
    IEnumerable<string> Keys { get; }
}

/// <summary>Gives a host the game's content, fonts and pictures in texts, so that the content check sees labels as players do.</summary>
public interface IContentSetUp
{
    void Bring(Host host, ContentFolder content);
}
