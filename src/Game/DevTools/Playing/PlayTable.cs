/*
 * Formats the outcomes of automatic games as fixed-width text: a two-line heading, then a row for
 * each level. Head and Row walk the same player array in the same order, so their column widths
 * have to change together.
 */
namespace Mirelglow;

/// <summary>A row for each level: what each player won, then how the board behaved in all games.</summary>
sealed class PlayTable(PlayerKind[] players)
{
    /// <summary>Few people like to sit over one level for longer.</summary>
    const int SecondsOfLongGame = 240;
    /// <summary>
    /// A jam of exactly 12 moves counts, whereas a game of exactly 240 seconds is not yet long.
    /// </summary>
    const int MovesOfJam = 12;

    public string Head =>
        $"{"",11}{string.Concat(players.Select(static player => $" | {player.ToString().ToLowerInvariant(),-21}"))} |\n" +
        $"level games{string.Concat(players.Select(static _ => " | wins left stars least"))} | shuffles settle stood long jams  least yield";

    /// <param name="level">0 for a file.</param>
    public string Row(int level, List<GameOutcome> games)
    {
        // Pooled over all games, not averaged per game: 30 s in 20 moves and 10 s in 5 give 40 /
        // 25 = 1.6. Max avoids dividing by zero when no game made a move.
        float settle = games.Sum(static game => game.SettlingSeconds) / Math.Max(1, games.Sum(static game => game.Moves));
        var faulty = games.FindAll(static game => game.Fault != "");
        return $"{(level > 0 ? level : "file"),5}{games.Count / players.Length,6}{string.Concat(players.Select(player => Wins(games, player)))}" +
            $" | {games.Average(static game => game.Shuffles),8:0.00}{settle,6:0.0}s{games.Max(static game => game.LongestRun),5}f{Share(games, static game => game.Duration > SecondsOfLongGame),4:0}%" +
            $"{Share(games, static game => game.LongestJam >= MovesOfJam),4:0}%  {LeastYield(games)}".TrimEnd() +
            (faulty.Count == 0 ? "" : $"  ERROR in {faulty.Count} games, the first: {faulty[0].Fault}");
    }

    static string Wins(List<GameOutcome> games, PlayerKind player)
    {
        var played = games.FindAll(game => game.Player == player);
        var wins = played.FindAll(static game => game.IsWon);
        // Average and Min throw on an empty list. The blanks keep the width of 21 that the heading
        // gives each player.
        if (wins.Count == 0) return $" | {"0%",4}{"",17}";
        return $" | {Share(played, static game => game.IsWon),3:0}% {wins.Average(static game => game.MovesLeft),4:0.0}" +
            $"{wins.Average(static game => game.Stars),6:0.00}{wins.Min(static game => game.Stars),6}";
    }

    static double Share(List<GameOutcome> games, Predicate<GameOutcome> isCounted) => 100.0 * games.Count(game => isCounted(game)) / games.Count;

    /// <summary>
    /// Lost games are left out; wins that brought 4, 7 and 5 of a kind show 4.
    /// </summary>
    static string LeastYield(List<GameOutcome> games) => string.Join(", ", games
        .Where(static game => game.IsWon).SelectMany(static game => game.Yield)
        .GroupBy(static entry => entry.Key, static entry => entry.Value)
        .Select(static counts => $"{counts.Min()} {counts.Key}"));
}
