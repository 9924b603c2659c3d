namespace Mirelglow;

/// <summary>
/// What the story has begun to tell on a map, and the player has not had yet. The device keeps it: whoever closes the window at a line, in a
/// clip or while a find still flies gets the rest when that map opens again. So a step of the story needs no second occasion.
/// </summary>
static class UntoldStory
{
    const string Key = "untold";

    /// <param name="Level">The next one at that time.</param>
    sealed record Entry(Campaign Place, int Level, StoryPiece Piece);

    sealed class Record : IForgets
    {
        public readonly List<Entry> Entries = [.. Store.Get(Key, "").Split('\n').Select(Read).OfType<Entry>()];
        /// <summary>What this map tells, or is about to.</summary>
        public readonly HashSet<string> InHand = [];

        public void ForgetDestroyed() => InHand.Clear();
    }

    static Record State => Host.Current.State<Record>();

    /// <summary>From now on the player gets them, sooner or later.</summary>
    public static void Begin(params ReadOnlySpan<StoryPiece> pieces)
    {
        var record = State;
        bool isNew = false;
        foreach (var piece in pieces)
        {
            if (piece.Id is not { } id || Told.Has(id)) continue;
            record.InHand.Add(id);
            if (record.Entries.Exists(entry => entry.Piece.Id == id)) continue;
            record.Entries.Add(new(The.scenesLogic.GetLevelsCampaign(), StoryOrder.NextLevel, piece));
            isNew = true;
        }
        if (!isNew) return;
        record.Entries.RemoveAll(static entry => Told.Has(entry.Piece.Id!));
        Store.Set(Key, string.Join('\n', record.Entries.Select(Write)));
        Prefs.Save();
    }

    /// <summary>What an earlier visit of this map has left. A level later it is still news, but not for ever.</summary>
    public static StoryPiece[] OfThisMap
    {
        get
        {
            var record = State;
            return [.. record.Entries.Where(entry => Scenery.IsShown(entry.Place) && StoryOrder.NextLevel <= entry.Level + 1
                && !record.InHand.Contains(entry.Piece.Id!)).Select(static entry => entry.Piece)];
        }
    }

    /// <summary>Where something waits that the next level has not overtaken.</summary>
    public static Campaign? Place =>
        State.Entries.FindLast(static entry => entry.Level == StoryOrder.NextLevel && !Told.Has(entry.Piece.Id!))?.Place;

    /// <summary>For the next player on this device.</summary>
    public static void Forget()
    {
        State.Entries.Clear();
        Store.Delete(Key);
    }

    static string Write(Entry entry) => $"{(int)entry.Place} {entry.Level} " + (entry.Piece is CharacterQuoteRecord line
        ? $"{EnumText.Name(line.charId)} {EnumText.Name(line.faceId)} {line.quoteId}" : entry.Piece.Id);

    static Entry? Read(string text)
    {
        if (text.Split(' ') is not [var place, var level, .. var words] || !int.TryParse(place, out int campaign)
            || !int.TryParse(level, out int next)) return null;
        StoryPiece? piece = words switch
        {
            [VideoPopup.IdPrefix, var clip] when EnumText.TryParse(clip, out EQuestType quest) => new StoryClip(quest),
            [var speaker, var look, var key] when EnumText.TryParse(speaker, out CharacterKind who) && EnumText.TryParse(look, out Face face) =>
                new CharacterQuoteRecord(who, key, face),
            _ => null,
        };
        return piece == null ? null : new((Campaign)campaign, next, piece);
    }
}
