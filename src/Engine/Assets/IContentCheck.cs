namespace Glow;

/// <summary>
/// A part of the game that knows how some of the content must look, such as its levels. The content build makes one of
/// each such class and calls it.
/// </summary>
public interface IContentCheck
{
    /// <param name="folder">The folder content/ as it was written.</param>
    void Check(string folder, IContentIndex index, ContentFault fault);

    /// <summary>In a host that runs with the content, once no file has a fault.</summary>
    void TryOut(string folder, ContentFault fault) { }
}
