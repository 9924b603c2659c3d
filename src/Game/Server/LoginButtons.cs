namespace Mirelglow;

/// <summary>The panel that offers a login with the partner. Without a partner nothing of it is shown.</summary>
public sealed class LoginButtons : Component
{
    /// <summary>The login has changed.</summary>
    [NotStored] public Action? callback;
    [NotStored] public LevelConfigAbstract? level;

    public void SetLevelConfig(LevelConfigAbstract? newLevel) => level = newLevel;
}
