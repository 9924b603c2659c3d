namespace Mirelglow;

public partial class GameLogic
{
    sealed partial class Events
    {
        public Action<Campaign, int>? StartLevel, FinishLevel;
        public Action<ColorKind>? DestroyResource;
        public PlayerMoveHandler? PlayerMove;
    }

    /// <param name="level">Counted from 1 within the campaign.</param>
    /// <param name="difficultyLevel">How often the player has completed the level.</param>
    public delegate void PlayerMoveHandler(Campaign campaign, int level, int difficultyLevel, int moves);

    /// <summary>Play begins: the campaign, and the level counted from 1.</summary>
    public static event Action<Campaign, int> OnStartLevel { add => Shared.StartLevel += value; remove => Shared.StartLevel -= value; }
    /// <summary>A won level shows its result.</summary>
    public static event Action<Campaign, int> OnFinishLevel { add => Shared.FinishLevel += value; remove => Shared.FinishLevel -= value; }

    /// <summary>A coloured candy is gone.</summary>
    public static event Action<ColorKind> OnDestroyResource
    {
        add => Shared.DestroyResource += value;
        remove => Shared.DestroyResource -= value;
    }

    public static event PlayerMoveHandler OnPlayerMove { add => Shared.PlayerMove += value; remove => Shared.PlayerMove -= value; }
}
