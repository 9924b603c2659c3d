/*
 * Turns the text of a level file into the fields of a LevelConfig and of the LevelParameters that
 * place it in its campaign. Read splits the text into entries and gives each to Take, which offers
 * it to TakeRule, TakeBoard and TakePlace until one knows its first word. Each of them takes the
 * words it needs from the LevelLine, so the order of the reads is the grammar of the line. Faults
 * go to the callback and reading goes on, so one pass can report many; the caller must watch the
 * callback to know whether the level is usable.
 */
namespace Mirelglow;

/// <summary>Fills a level from its file. The form is described in content/levels/README.md.</summary>
sealed class LevelReader(LevelConfig level, LevelParameters place)
{
    /// <summary>
    /// Filled by the 'where' entries and used by the board; it lives as long as the reader, which
    /// is one level.
    /// </summary>
    readonly BoardSigns signs = new();

    public static void Read(string file, string text, LevelConfig level, LevelParameters place, ContentFault fault)
    {
        // The entries are gone through three times: for 'where', for 'board' and for the rest. So
        // these may stand anywhere in the file, while the rest keep their order among themselves,
        // which matters for goals, checkpoints, replays and tutorial steps. Teleports look up
        // squares and tutorials compare their size with the board's, so both need it finished.
        var reader = new LevelReader(level, place);
        var entries = LevelEntry.Read(file, text, fault);
        level.MoveLimit = 0;                   // a limit is what the file names
        // The board needs its signs, and other lines the board.
        foreach (string first in (ReadOnlySpan<string>)["where", "board"])
            foreach (var entry in entries)
                if (entry.Name == first) reader.Take(entry);
        foreach (var entry in entries)
            if (entry.Name is not ("where" or "board")) reader.Take(entry);
        // This belongs to no line, so it is reported at the first.
        if (level.rows == null) fault(file, 1, "the level has no board");
    }

    /// <summary>
    /// Handles one entry completely, from its first word to the lines below it.
    /// </summary>
    void Take(LevelEntry entry)
    {
        var line = entry.Head;
        // A method that doesn't know the name returns false before it takes a word, so the next
        // one finds the line untouched. A new word must therefore be unique among the three, or
        // the earlier method hides it.
        if (!TakeRule(entry.Name, line) && !TakeBoard(entry) && !TakePlace(entry.Name, line))
        {
            // Leaves at once, or End would also complain about the words after the unknown one.
            line.Error($"unknown word '{entry.Name}'");
            return;
        }
        // Catches surplus words: "moves 20 5" sets the limit to 20 and then reports '5'.
        line.End();
        // One report at the first indented line is enough, however many follow.
        if (entry.Body.Count > 0 && entry.Name is not ("where" or "board" or "tutorial"))
            entry.Body[0].Error($"nothing can stand below '{entry.Name}'");
    }

    /// <summary>What is played for, with which pieces and limits.</summary>
    bool TakeRule(string name, LevelLine line)
    {
        // When a word appears on several lines, a single value is overwritten by the last, while
        // the lists grow with each line.
        switch (name)
        {
            // The words are joined with single spaces, so wider gaps in the file are lost. Rest
            // leaves nothing for End to report.
            case "author": level.author = line.Rest(); break;
            case "about": level.description = line.Rest(); break;
            case "goal": TakeGoal(line); break;
            case "moves": level.MoveLimit = line.Number("moves"); break;
            case "time": level.TimeLimit = line.Number("seconds"); break;
            case "time-per-move": level.addTimeForEveryMove = line.Fraction("seconds"); break;
            // "score 12000" alone leaves both factors as they were. Once there is another word
            // both are read, from left to right: "score 12000 1.3 1.6" gives 1.3 for two stars and
            // 1.6 for three, and "score 12000 1.3" is reported because the last is missing.
            case "score":
                level.TargetScore = line.Number("the score for one star");
                if (line.HasMore)
                    (level.secondStarKoef, level.thirdStarKoef) =
                        (line.Fraction("factor for two stars"), line.Fraction("factor for three stars"));
                break;
            case "colours": level.numberOfColours = line.Number("colours"); break;
            case "background": level.backgroundKind = line.Member<BackgroundKind>(); break;
            case "difficulty": level.levelDifficultyCategory = line.Member<LevelDifficultyCategory>(); break;
            case "generate":
                // Initializers run in the order in which they are written, so here and in the
                // other cases the order of the members is that of the words. Sorting them
                // differently would change the format.
                var generator = new ItemGeneratorConfig
                {
                    Count = line.Number("how many"),
                    ItemKind = line.Member<ItemKind>(),
                    ColorKind = line.OptionalMember<ColorKind>(),
                };
                // Optional; without "every" the Interval keeps the value that ItemGeneratorConfig
                // starts with.
                if (line.Takes("every")) generator.Interval = line.Number("pieces between");
                level.ItemGenerator.Add(generator);
                break;
            case "changeling":
                level.ChangelingWeights.Add(new CandyWeight
                {
                    weight = line.Number("weight"),
                    candy = line.Member<ItemKind>(),
                    color = line.OptionalMember<ColorKind>(),
                });
                break;
            case "booster":
                level.freeBoosters.Add(new BoosterCount { count = line.Number("how many"), spellKind = line.Member<SpellKind>() });
                break;
            case "bombs": level.defaultBombLife = line.Number("moves of a bomb"); break;
            case "chocolate-every": level.ChocolateSpawnDelay = line.Fraction("seconds"); break;
            case "collectibles":
                // Kinds come first, then the colours after "on": "collectibles KeyRed on Red1"
                // adds KeyRed and Red1. The test for "on" also takes that word, which ends the
                // first loop. Without it the first loop uses up the line and no colours are added.
                level.collectables ??= [];
                while (line.HasMore && !line.Takes("on")) level.collectables.Add(line.Member<CollectibleKind>());
                while (line.HasMore) (level.collectibleColorKinds ??= []).Add(line.Member<ColorKind>());
                break;
            case "follow":
                while (line.HasMore) level.followCustom.Add(line.Member<ItemKind>());
                break;
            case "no-combos": level.ignoreComboOnMove = true; break;
            case "no-refill": level.doNotGenerateNormalPieces = true; break;
            case "refill-from-top": level.disableDynamicBorderGenerators = true; break;
            // The place in the list counts, so "replay as-is" adds a null instead of nothing;
            // otherwise the later modifiers would move forward by one.
            case "replay": (level.levelModifiers ??= []).Add(ReadModifier(line)); break;
            default: return false;
        }
        return true;
    }

    // The first goal is the level's own, the others stand beside it.
    void TakeGoal(LevelLine line)
    {
        // After the condition come groups of count, piece and perhaps a colour: "20 Normal Red1"
        // is one item of 20. "all" is stored as -1. A word that is no colour stays on the line and
        // is read as the count of the next group.
        var goal = line.Member<WinCondition>();
        List<ItemCount?> items = [];
        while (line.HasMore)
            items.Add(new ItemCount
            {
                Count = line.Takes("all") ? -1 : line.Number("how many"),
                ItemKind = line.Member<ItemKind>(),
                Color = line.OptionalMember<ColorKind>(),
            });
        // Whether pieces must be named depends on the condition, and both too many and too few are
        // reported. The goal is stored all the same.
        if (goal.HasTargetItems() != items.Count > 0)
            line.Error(items.Count > 0 ? $"{goal} wants no pieces" : $"{goal} wants pieces: 'goal {goal} 20 Normal Red1'");
        // The order of the file is kept, because GoalCheck pairs the goals with their lines by
        // position to report at the right one.
        if (level.WinCondition == WinCondition.None) (level.WinCondition, level.TargetPieces) = (goal, items);
        else (level.winTargets ??= []).Add(new WinTarget { WinCondition = goal, TargetPieces = items });
    }

    /// <summary>One for each time the level is played: "replay moves 80%", "replay score 9000", "replay as-is".</summary>
    static LevelModifier? ReadModifier(LevelLine line)
    {
        // "as-is" stands alone, so no amount is asked for.
        string what = line.Word("moves, time, score or as-is"), amount = what == "as-is" ? "" : line.Word("how many");
        bool isShare = amount.EndsWith('%');
        // The percent sign is cut off for parsing and remembered in isShare: "80%" becomes 80 and
        // then a ratio of 80 / 100 = 0.8, while "80" stays an absolute limit. A bad amount is
        // reported and counts as 0.
        if (!int.TryParse(amount.TrimEnd('%'), out int number) && what != "as-is") line.Error($"'{amount}' is no number");
        // Moves and time can be given as a number or as a share, but the score only as a number;
        // "score 80%" falls to the default case.
        switch (what, isShare)
        {
            // Null means a play without changes. The default case returns null too, but only after
            // a report.
            case ("as-is", _): return null;
            case ("moves", false): return new LevelModifierMoveLimit { MoveLimit = number };
            case ("moves", true): return new LevelModifierMoveLimitRatio { MoveLimitRatio = number / 100f };
            case ("time", false): return new LevelModifierTimeLimit { TimeLimit = number };
            case ("time", true): return new LevelModifierTimeLimitRatio { TimeLimitRatio = number / 100f };
            case ("score", false): return new LevelModifierTargetScore { TargetScore = number };
            default:
                line.Error($"'{what} {amount}' is not understood here");
                return null;
        }
    }

    /// <summary>What stands on the board and around it.</summary>
    bool TakeBoard(LevelEntry entry)
    {
        var line = entry.Head;
        switch (entry.Name)
        {
            case "where":
                // Each indented line explains one letter.
                foreach (var sign in entry.Body) signs.Define(sign);
                break;
            case "board": TakeRows(entry); break;
            case "teleport":
                // The start is read before the target. ReadCell reports a bad square and returns
                // (-1, -1), which is why the cell is tested before it gets the teleport.
                var (from, to) = (ReadCell(line), ReadCell(line));
                if (level.GetCell(from.Column, from.Row) is { } cell)
                    cell.teleport = new TeleportConfig { column = to.Column, row = to.Row, enabled = true };
                break;
            case "gate":
                // The section is optional and is 0 when it isn't named.
                level.gate.Add(new Gate
                {
                    side = line.Member<GateSide>(),
                    coord = line.Number("column or row"),
                    section = line.Takes("section") ? line.Number("section") : 0,
                });
                break;
            // The first such line also puts an empty Checkpoint at place 0, so that number n lies
            // at place n. After "checkpoint 10" and "checkpoint 15" the list holds the empty one,
            // 10 and 15, and a square with checkpoint 2 means the one with 15 moves.
            case "checkpoint":
                // Squares count them from 1.
                (level.checkpoints ??= [new Checkpoint()]).Add(new Checkpoint { setMoves = line.Number("moves") });
                break;
            case "tutorial": TakeTutorial(entry); break;
            case "seed": level.tutorialRandomSeed = line.Number("seed"); break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// The size of the board is not written anywhere; it follows from the number of indented lines
    /// and from the squares of the first.
    /// </summary>
    void TakeRows(LevelEntry entry)
    {
        // Must come first, since the width is taken from the first row.
        if (entry.Body.Count == 0)
        {
            entry.Head.Error("the board has no rows");
            return;
        }
        // Starts afresh, so a second board replaces the first instead of growing it.
        level.rows = [];
        level.numberOfRows = entry.Body.Count;
        level.numberOfColumns = entry.Body[0].Words.Count;
        foreach (var line in entry.Body)
        {
            // The row is added with its own length after the report, so that faults in its signs
            // are found in the same pass.
            if (line.Words.Count != level.numberOfColumns)
                line.Error($"{line.Words.Count} squares, but the first row has {level.numberOfColumns}");
            level.rows.Add(new Row { cells = [.. line.Words.Select(square => signs.Read(square, line))] });
        }
    }

    /// <summary>"3,0": column and row from 0.</summary>
    (int Column, int Row) ReadCell(LevelLine line)
    {
        // The address is one word, so "3, 0" with a space fails: its first word splits into "3"
        // and an empty part.
        string text = line.Word("column,row");
        string[] parts = text.Split(',');
        // The square must be on the board and have isAvalable set, so a hole in the board is
        // refused like an address outside it.
        if (parts.Length == 2 && int.TryParse(parts[0], out int column) && int.TryParse(parts[1], out int row)
            && level.GetCell(column, row) is { isAvalable: true })
            return (column, row);
        line.Error($"there is no square '{text}' on the board");
        return (-1, -1);
    }

    /// <summary>The picture shows what stays bright ('o') and what may move ('O').</summary>
    void TakeTutorial(LevelEntry entry)
    {
        var line = entry.Head;
        // The kind must come first; the options after it may have any order.
        var step = new TutorialStep { tutorialKind = line.Member<TutorialKind>(), rows = [] };
        // Colours are tried before spells, since TryMember leaves a word that doesn't fit, while
        // Member reports it. Member must therefore come last.
        while (line.HasMore)
        {
            if (line.Takes("offset")) step.popupOffset = new(line.Fraction("x"), line.Fraction("y"));
            else if (line.TryMember(out ColorKind colour)) step.colorKind = colour;
            else step.spellTutorial = line.Member<SpellKind>();
        }
        foreach (var row in entry.Body)
        {
            // Words is read directly here, without moving along the line, so the whole row is seen
            // however much was taken before.
            if (row.Words.Count != level.numberOfColumns)
                row.Error($"{row.Words.Count} squares, but the board has {level.numberOfColumns} columns");
            // Case matters: "o" is visible but can't move, "O" is both, and any other word is
            // neither.
            var cells = row.Words.Select(square => new TutorialCell { isVisible = square is "o" or "O", canMove = square == "O" });
            step.rows.Add(new TutorialRow { cells = [.. cells] });
        }
        // A step without a picture is allowed; one with a picture must cover every row of the
        // board.
        if (step.rows.Count > 0 && step.rows.Count != level.numberOfRows)
            line.Error($"{step.rows.Count} rows, but the board has {level.numberOfRows}");
        level.tutorial.Add(step);
    }

    /// <summary>What surrounds the level in its campaign.</summary>
    bool TakePlace(string name, LevelLine line)
    {
        // These cases write only to place and leave the level itself alone.
        switch (name)
        {
            case "type": place.levelType = line.Member<LevelType>(); break;
            case "then": place.actionAfterLevelKind = line.Member<ActionAfterLevelKind>(); break;
            case "intro": place.IntroScene = line.Word("a scene"); break;
            case "outro": place.AfterScene = line.Word("a scene"); break;
            // A second 'needs' line replaces the first, so all requirements belong on one line.
            // The same holds for 'opens'.
            case "needs": place.requirements = ReadRequirements(line); break;
            case "opens": place.requirementsAutomatic = ReadRequirements(line); break;
            case "reward": place.rewards.Add(ReadReward(line)); break;
            case "win": (place.OnCompleteByDifficulty ??= []).Add(ReadPrize(line)); break;
            // "easier 0.1 every 3" sets a bonus of 0.1 and an interval of 3. Without "every" the
            // interval stays 0, its value in new LevelParameters.
            case "easier":
                place.dynamicDifficultyBonus = line.Fraction("share");
                if (line.Takes("every")) place.dynamicDifficultyFailInterval = line.Number("failures");
                break;
            default: return false;
        }
        return true;
    }

    static LevelRequirements ReadRequirements(LevelLine line)
    {
        // A line without requirements gives an empty record, not null, and LevelRequirements.Fits
        // accepts that at once.
        var needs = new LevelRequirements();
        // Requirements may come in any order, as in "previous stars 20". Each pass takes at least
        // one word, also when it is unknown, so the loop ends.
        while (line.HasMore)
        {
            switch (line.Word("a requirement"))
            {
                case "previous": needs.prevLevelCompleted = true; break;
                case "once": needs.playableOnce = true; break;
                case "stars": needs.stars = line.Number("stars"); break;
                case "keys": needs.keys = line.Number("keys"); break;
                case "rubies": needs.ruby = line.Number("rubies"); break;
                case "gold": needs.gold = line.Number("gold"); break;
                case "hours": needs.hours = line.Number("hours"); break;
                case var other: line.Error($"unknown requirement '{other}'"); break;
            }
        }
        return needs;
    }

    /// <summary>A reward, or "blueprints 2".</summary>
    static GameAction ReadPrize(LevelLine line) => line.Takes("blueprints")
        ? new GameActionBlueprint { blueprintCount = line.Number("how many") }
        : new GameActionReward { Reward = ReadReward(line) };

    /// <summary>"3 RUBIES", "1 BOOSTER Shuffle", "2 COLLECTABLE KeyRed".</summary>
    static Reward ReadReward(LevelLine line)
    {
        // The amount stands before the type and may be a fraction.
        var reward = new Reward { amount = line.Fraction("how many"), rewardType = line.Member<RewardType>() };
        // Only these three types take another word. After any other it stays on the line, so in "3
        // RUBIES Shuffle" End reports 'Shuffle'.
        if (reward.rewardType == RewardType.BOOSTER) reward.boosterType = line.Member<SpellKind>();
        if (reward.rewardType == RewardType.ITEM) reward.artifactKind = line.Member<ArtifactKind>();
        if (reward.rewardType == RewardType.COLLECTABLE) reward.collectible = line.Member<CollectibleKind>();
        return reward;
    }
}
