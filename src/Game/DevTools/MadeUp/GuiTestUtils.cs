/*
 * Holds the dice and the common samples that the other made-up data is built from. Between and
 * AnyOf do the drawing through Rng.Effects, and Stock turns repeated draws of an enum into amounts
 * by kind. Only the artifact serial is remembered between calls, in the state of the current host.
 */
namespace Mirelglow;

/// <summary>Made-up data, for looking at parts of the interface outside a game.</summary>
public static partial class GuiTestUtils
{
    sealed class Counters
    {
        public int ArtifactSerial;
    }

    public static int testArtifactSerialGenerator => Host.Current.State<Counters>().ArtifactSerial;
    /// <summary>
    /// Counts up first and returns the new value, which testArtifactSerialGenerator then repeats
    /// without advancing it.
    /// </summary>
    public static int GenerateTestArtifactSerial() => ++Host.Current.State<Counters>().ArtifactSerial;

    public static Dictionary<MonsterKind, int> GetRandomMonsterDictionary() => Stock(draws: 5, MonsterKind.None);
    public static List<MonsterKind> GetRandomMonsterList() => [.. GetRandomMonsterDictionary().Keys];
    /// <summary>
    /// With no draws, or with None alone, the dictionary is empty, so callers must cope with that.
    /// </summary>
    public static Dictionary<SpellKind, int> GetRandomSpellDictionary() => Stock(draws: Between(0, 17), SpellKind.None);
    public static List<SpellKind> GetRandomSpellList() => [.. GetRandomSpellDictionary().Keys];

    /// <summary>One of the two that rescue a level.</summary>
    public static SpellKind GetRandomSpellKind() => AnyOf([SpellKind.AddTime, SpellKind.AddMoves]);

    public static Dictionary<string, int> GetRandomCampaigns() => Enum.GetNames<Campaign>().ToDictionary(name => name, _ => Between(0, 2));
    public static string GenerateRandomFullName() => $"{FriendsTest.GenerateRandomName()} {FriendsTest.GenerateRandomLastName()}";

    public static LevelConfigTest GetDevLevel()
    {
        // Both limits are set because the win condition is drawn: whichever comes finds a time and
        // a move limit.
        var level = new LevelConfigTest
        {
            WinCondition = Utils.GetRandomEnum<WinCondition>(),
            TimeLimit = 42,
            MoveLimit = 51,
            levelParameters = new LevelParameters(),
        };
        level.SetCampaignIndex(Utils.GetRandomEnum<Campaign>(), 12);
        return level;
    }

    /// <summary>A board that nobody plays, with any score.</summary>
    public static GameLogicTest GenerateRandomGameLogic()
    {
        // The object is switched off before the component is added, so the board never sits on an
        // active one.
        var board = new SceneObject("GameLogicTest") { Active = false }.Add<GameLogicTest>();
        board.score = Between(0, 999_999);
        return board;
    }

    /// <summary>Both ends may come.</summary>
    internal static int Between(int least, int most) => Rng.Effects.Range(least, most + 1);

    /// <summary>
    /// Needs at least one choice, as an empty list has no element to return.
    /// </summary>
    internal static T AnyOf<T>(IReadOnlyList<T> choices) => choices[Between(0, choices.Count - 1)];

    /// <summary>
    /// Except also removes repeats, so the keys are unique: draws of A, None, A, B leave A and B,
    /// each with an amount from 1 to 49. The result can therefore be smaller than the number of
    /// draws.
    /// </summary>
    static Dictionary<T, int> Stock<T>(int draws, T none) where T : struct, Enum =>
        Enumerable.Range(0, draws).Select(_ => Utils.GetRandomEnum<T>()).Except([none]).ToDictionary(kind => kind, _ => Between(1, 49));
}
