/*
 * Boils the level down to SHA-1 digests, written as Base64. Both digests begin with AddStructure,
 * which takes the cells and then the goal; the full one goes on with the other settings in a fixed
 * order. Each value ends in a line break, so 1 and 23 can't pass for 12 and 3.
 */
using System.Globalization;
using System.Text;

namespace Mirelglow;

public partial class LevelConfig
{
    public override string GetStructureHash()
    {
        var text = new StringBuilder();
        AddStructure(text);
        return Digest.Base64(Digest.Sha1(text.ToString()));
    }

    // The order is part of the digest, and so is that the gates stand there twice.
    public override string GetFullHash()
    {
        var text = new StringBuilder();
        AddStructure(text);
        Add(text, TargetScore, EnumText.Name(backgroundKind), secondStarKoef, thirdStarKoef);
        AddRecords(text, TargetPieces);
        AddRecords(text, ItemGenerator);
        AddRecords(text, tutorial);
        Add(text, tutorialRandomSeed, numberOfColumns, numberOfRows, numberOfColours, addTimeForEveryMove,
            ignoreComboOnMove, ChocolateSpawnDelay);
        AddRecords(text, gate);
        Add(text, offsetX, offsetY);
        AddRecords(text, ChangelingWeights);
        Add(text, defaultBombLife);
        AddRecords(text, freeBoosters);
        AddRecords(text, winTargets);
        AddRecords(text, gate);
        Add(text, doNotGenerateNormalPieces, disableDynamicBorderGenerators);
        AddRecords(text, checkpoints);
        return Digest.Base64(Digest.Sha1(text.ToString()));
    }

    /// <summary>
    /// Takes the whole grid, also what lies outside the visible part. Rows leave no mark of their
    /// own; only GetFullHash adds the numbers of columns and rows.
    /// </summary>
    void AddStructure(StringBuilder text)
    {
        foreach (var row in rows ?? [])
            AddRecords(text, row?.cells);
        Add(text, EnumText.Name(WinCondition));
    }

    /// <summary>
    /// A missing list and null records add nothing, not even an empty line.
    /// </summary>
    static void AddRecords<T>(StringBuilder text, List<T?>? records) where T : class, IRecord
    {
        foreach (var record in records ?? [])
            if (record != null) Add(text, record.Serialize());
    }

    /// <summary>
    /// The invariant culture keeps the digest the same in every locale: 0.5 is written with a point
    /// even where a comma is usual. Floats are cut to seven digits.
    /// </summary>
    static void Add(StringBuilder text, params ReadOnlySpan<object> items)
    {
        foreach (object item in items)
            text.Append(item is float number
                ? number.ToString("G7", CultureInfo.InvariantCulture)
                : Convert.ToString(item, CultureInfo.InvariantCulture)).Append('\n');
    }
}
