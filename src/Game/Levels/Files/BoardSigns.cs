/*
 * Translates the text of one square into a CellConfig: the first character picks a piece, and each
 * later one changes something about it. The built-in pieces are there from the start; Define adds
 * those of a level's 'where' lines and so must run before Read meets their letters. LevelReader
 * holds its own instance for each level, so a letter explained in one level means nothing in
 * another.
 */
namespace Mirelglow;

/// <summary>
/// How squares are written: a sign for the piece, then marks for what surrounds it. "r2" is a red candy on two layers of
/// jelly, ".#" any candy in a cage. A level adds letters of its own for other pieces.
/// </summary>
sealed class BoardSigns
{
    /// <summary>
    /// Patterns that squares with the same sign share; Read hands out copies. As the first
    /// character '_' is an empty square, but later in the text it is the mark for a horizontal
    /// wall.
    /// </summary>
    readonly Dictionary<char, CellConfig> pieces = new()
    {
        ['.'] = Candy(ColorKind.None),
        ['g'] = Candy(ColorKind.Green0),
        ['r'] = Candy(ColorKind.Red1),
        ['b'] = Candy(ColorKind.Blue5),
        ['v'] = Candy(ColorKind.Violet3),
        ['o'] = Candy(ColorKind.Orange4),
        ['y'] = Candy(ColorKind.Yellow2),
        ['_'] = new CellConfig { isAvalable = true },
        ['-'] = new CellConfig(),
        ['='] = new CellConfig { isPassable = false },
    };

    static CellConfig Candy(ColorKind colour)
    {
        var cell = LevelConfigBoard.GetDefaultCell();
        cell.startColor = colour;
        return cell;
    }

    /// <summary>"T Tornado lives 3", "H Harvest Red1", "X BonusBooster gives Shuffle", "P checkpoint 1".</summary>
    public void Define(LevelLine line)
    {
        string sign = line.Word("a letter");
        // Built-in signs are small letters or punctuation, so a capital can't collide with one.
        if (sign is not [>= 'A' and <= 'Z'])
        {
            line.Error($"'{sign}' must be one capital letter");
            return;
        }
        var cell = LevelConfigBoard.GetDefaultCell();
        // The words may come in any order. Keywords and colours are tried first, and what is left
        // must be an ItemKind. Member takes the word even when it is unknown, so the loop comes to
        // an end.
        while (line.HasMore)
        {
            if (line.Takes("lives")) cell.lives = line.Number("lives");
            else if (line.Takes("gives")) cell.bonusBooster = line.Member<SpellKind>();
            else if (line.Takes("checkpoint")) cell.checkpoint = line.Number("the checkpoint's number");
            else if (line.TryMember(out ColorKind colour)) cell.startColor = colour;
            // It lies under a candy.
            else if (line.Takes(nameof(CellKind.MovingJelly))) cell.cellKind = CellKind.MovingJelly;
            else cell.startItem = line.Member<ItemKind>();
        }
        if (!pieces.TryAdd(sign[0], cell)) line.Error($"'{sign}' is already explained");
    }

    public CellConfig Read(string text, LevelLine line)
    {
        if (!pieces.TryGetValue(text[0], out var piece))
        {
            line.Error($"unknown sign '{text[0]}' in '{text}', explain it under 'where'");
            return LevelConfigBoard.GetDefaultCell();
        }
        // Without the copy a mark would change the pattern itself, and one "r2" would put jelly
        // under each "r" read after it.
        var cell = piece.Copy();
        foreach (char mark in text.AsSpan(1))
            if (!Add(mark, cell)) line.Error($"unknown mark '{mark}' in '{text}'");
        return cell;
    }

    /// <summary>
    /// Marks that write the same field replace each other, so "r12" ends as Jelly2. Marks for
    /// different fields add up: "r2#" is a red candy on Jelly2 in a cage. False means that the mark
    /// is unknown, which Read reports.
    /// </summary>
    static bool Add(char mark, CellConfig cell)
    {
        switch (mark)
        {
            case '1': cell.cellKind = CellKind.Jelly1; break;
            case '2': cell.cellKind = CellKind.Jelly2; break;
            case '3': cell.cellKind = CellKind.Jelly3; break;
            case '4': cell.cellKind = CellKind.Jelly4; break;
            case '#': cell.cage = true; break;
            case 'u': cell.collector = true; break;
            case '?': cell.changeling = true; break;
            case '|': cell.wall = true; break;
            case '_': cell.wallHorizontal = true; break;
            case '>': cell.gravity = GravityDirection.Right; break;
            case '^': cell.gravity = GravityDirection.Up; break;
            case '<': cell.gravity = GravityDirection.Left; break;
            case '+': cell.generator = GeneratorState.ForceEnabled; break;
            case '!': cell.generator = GeneratorState.ForceDisabled; break;
            default: return false;
        }
        return true;
    }
}
