namespace Mirelglow;

/// <summary>Hears of events. It may fire others, and install or remove handlers, while it runs.</summary>
public interface IGameHander
{
    void Handle(GameEvent e);
}
