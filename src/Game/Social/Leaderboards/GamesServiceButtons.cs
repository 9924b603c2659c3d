namespace Mirelglow;

/// <summary>Opens a screen of the games service. It is there only for a player who is signed in to one.</summary>
public abstract class GamesServiceButton<TSelf> : SimpleButton, IClickListener where TSelf : GamesServiceButton<TSelf>
{
    public static TSelf? instance => Current<TSelf>.Value;

    public static void SyncInstance() => instance?.Sync();

    protected override void OnCreated()
    {
        Current<TSelf>.Value = (TSelf)this;
        Sync();
    }

    protected override void OnDestroyed() => Current<TSelf>.Leave((TSelf)this);

    public override void Sync() => Owner.Active = Integration.EnabledLeaderboards && !Auth.CanLoginWithGoogle();

    public void OnClick() => OpenLeaderboards();
    public virtual void OpenLeaderboards() => LeaderboardAchievementService.ShowUI();
}

public sealed class LeaderboardsButton : GamesServiceButton<LeaderboardsButton>;

/// <summary>Also asks for the leaderboard of the current level.</summary>
public sealed class AchievementsButton : GamesServiceButton<AchievementsButton>
{
    public override void OpenLeaderboards()
    {
        base.OpenLeaderboards();
        Log.Info("Opening leaderboards for:" + The.levelAbstract);
        Integration.ShowLeaderboard(The.levelAbstract);
    }
}

/// <summary>A link to the service's own page, which no build shows.</summary>
public sealed class GooglePlayIcon : SimpleButton, IClickListener
{
    public string url = "";

    protected override void OnCreated() => Sync();
    public override void Sync() => Owner.Active = false;

    public void OnClick() => Utils.OpenURL(url);
}
