/*
 * Stores the conditions as plain numbers and flags, where a number of 0 or less asks for nothing,
 * and the Is properties tell which conditions are set. The Fits overloads for a level and for a
 * campaign both lead to the one that takes a campaign and an index.
 */
namespace Mirelglow;

/// <summary>What opens a level or a campaign.</summary>
public sealed class LevelRequirements : IRecord
{
    [Json] public int ruby;
    /// <summary>After the previous level was completed.</summary>
    [Json] public int hours;
    [Json] public int keys;
    /// <summary>All that were ever earned count, also those spent since.</summary>
    [Json] public int stars;
    [Json] public int gold;
    [Json] public bool prevLevelCompleted, playableOnce;

    public bool IsRuby => ruby > 0;
    public bool IsKeys => keys > 0;
    public bool IsStars => stars > 0;
    public bool IsGold => gold > 0;
    public bool IsTime => hours > 0;
    public bool IsPrevLevelCompletion => prevLevelCompleted;
    public bool isPlayableOnce => playableOnce;
    /// <summary>
    /// Artifacts, friends and VIP have no stored field, so their answers are constants here, in the
    /// getters and in the Fits methods.
    /// </summary>
    public bool IsArtifact => false;
    public bool IsFriends => false;
    public bool IsVip => false;

    public int GetRuby() => ruby;
    public int GetKeys() => keys;
    public int GetGold() => gold;
    public ArtifactKind GetArtifact() => ArtifactKind.None;
    public int GetFriends() => 0;
    public int GetStars() => throw new NotImplementedException();
    public int GetTime(Campaign campaign, int index) => throw new NotImplementedException();

    /// <summary>Gold and the single play don't count.</summary>
    public bool IsEmpty => ruby <= 0 && hours <= 0 && stars <= 0 && keys <= 0 && !prevLevelCompleted;
    /// <summary>
    /// Not the same test as IsEmpty: gold counts here and prevLevelCompleted does not. With only
    /// prevLevelCompleted set, this is true and IsEmpty false; with only gold at 5, it is the other
    /// way round.
    /// </summary>
    public bool CanSkipToThis => gold <= 0 && keys <= 0 && ruby <= 0 && stars <= 0 && hours < 1;

    /// <summary>
    /// Compares the raw values, so 0 and -1 differ although both ask for nothing. A new field has
    /// to be added to both tuples, or a difference in it goes unnoticed.
    /// </summary>
    public bool IsEqual(LevelRequirements other) =>
        (ruby, hours, keys, stars, gold, prevLevelCompleted, playableOnce)
        == (other.ruby, other.hours, other.keys, other.stars, other.gold, other.prevLevelCompleted, other.playableOnce);

    /// <summary>
    /// Leaves out both flags, so requirements that are not equal can print the same text.
    /// </summary>
    public override string ToString() => $"Ruby: {ruby}, Hours: {hours}, Keys: {keys}, Stars: {stars}; Gold: {gold}";

    public bool Fits(Campaign campaign, int index) => throw new NotImplementedException();
    /// <summary>
    /// The level must have its levelParameters set, since they supply the campaign and the index.
    /// </summary>
    public bool Fits(LevelConfigAbstract level) => Fits(level.levelParameters!.campaign, level.levelParameters.index);
    /// <summary>A campaign's requirements are those of its first level.</summary>
    public bool Fits(Campaign campaign) => Fits(campaign, 1);
    public bool FitsLevelCompletion(Campaign campaign, int index) => throw new NotImplementedException();
    public bool FitsTime(Campaign campaign, int index) => throw new NotImplementedException();
    public bool FitsRuby() => throw new NotImplementedException();
    public bool FitsGold() => throw new NotImplementedException();
    public bool FitsKeys(Campaign campaign, int index) => throw new NotImplementedException();
    public bool FitsStars() => throw new NotImplementedException();
    public bool FitsArtifact() => false;
    public bool FitsVip() => false;
    public bool FitsFriends() => false;
}
