namespace Glow;

/// <summary>Gives a host the game's content, fonts and pictures in texts, so that the content check sees labels as players do.</summary>
public interface IContentSetUp
{
    void Bring(Host host, ContentFolder content);

    Writing WritingOf(string language);
}
