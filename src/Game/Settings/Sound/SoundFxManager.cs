using System.Diagnostics.CodeAnalysis;

namespace Mirelglow;

/// <summary>One clip for each thing that happens on the board and in its interface. Whoever makes it happen plays the clip.</summary>
public sealed class SoundFxManager : SoundFxManagerAbstract
{
    // Content must give each of these a sound; code may make the component without.
    [SetsRequiredMembers] public SoundFxManager() { }

    public required AudioClip? gameStart, gameGoalComplete, gameWon, gameFailed;
    public required AudioClip? gotStar1, gotStar2, gotStar3, goalCompleted;
    public required AudioClip? selectingAnObject, swapObjects, wrongMove;
    /// <summary>One for each step of a cascade, rising.</summary>
    public required List<AudioClip> matchGems = [];
    /// <summary>One by chance for each landing.</summary>
    public required AudioClip[] fallObject = [];
    public required AudioClip? spawnLine, triggerLine, spawnWrapped, triggerWrapped, spawnMega, triggerMega, spawnObjectByMega;
    public required AudioClip? collectedHarvest;
    public required AudioClip? destroyJelly, destroyCreme, destroyCake, destroyCage, spawnChocolate,
        destroyChocolate, movingJellyMoved, destroyMovingJelly;
    public required AudioClip? noPossibleMoves, Shuffle;
    public required AudioClip? spawnJoker, boosterCharged, boosterSelect, boosterDeselect;
    public required AudioClip? killerActivated;
    /// <summary>Played in a circle while water flows.</summary>
    public required AudioClip? waterStartToFlow;
    public required AudioClip? checkpoint, GridHoleObject;
    public required AudioClip? mapItem, pressParticles, potionMake;

    public List<SoundByCampaign> cremeDestroyCampaignSounds = [], chocolateDestroyCampaignSounds = [], chocolateCreateCampaignSounds = [],
        cageDestroyCampaignSounds = [], jellyDestroyCampaignSounds = [], cakeDestroyCampaignSounds = [],
        movingJellyDestroyCampaignSounds = [], movingJellyMoveCampaignSounds = [];

    /// <summary>The live table; none in a scene without sounds.</summary>
    public static SoundFxManager? instance => instanceAbstract as SoundFxManager;

    public override AudioClip? GetGotStar1() => gotStar1;
    public override AudioClip? GetGotStar2() => gotStar2;
    public override AudioClip? GetGotStar3() => gotStar3;

    public AudioClip? GetCremeDestroySound(Campaign campaign) => Pick(cremeDestroyCampaignSounds, campaign, destroyCreme);
    public AudioClip? GetChocolateDestroySound(Campaign campaign) => Pick(chocolateDestroyCampaignSounds, campaign, destroyChocolate);
    public AudioClip? GetChocolateCreateSound(Campaign campaign) => Pick(chocolateCreateCampaignSounds, campaign, spawnChocolate);
    public AudioClip? GetCageDestroySound(Campaign campaign) => Pick(cageDestroyCampaignSounds, campaign, destroyCage);
    public AudioClip? GetJellyDestroySound(Campaign campaign) => Pick(jellyDestroyCampaignSounds, campaign, destroyJelly);
    public AudioClip? GetCakeDestroySound(Campaign campaign) => Pick(cakeDestroyCampaignSounds, campaign, destroyCake);
    public AudioClip? GetMovingJellyDestroySound(Campaign campaign) => Pick(movingJellyDestroyCampaignSounds, campaign, destroyMovingJelly);
    public AudioClip? GetMovingJellyMoveSound(Campaign campaign) => Pick(movingJellyMoveCampaignSounds, campaign, movingJellyMoved);

    static AudioClip? Pick(List<SoundByCampaign> sounds, Campaign campaign, AudioClip? usual) =>
        sounds.Find(entry => entry.campaign == campaign) is { } own ? own.sound : usual;

    /// <summary>The sound of a cascade's step; beyond the last clip the last.</summary>
    public void PlayLineBurn(int i)
    {
        int step = Math.Min(i, matchGems.Count - 1);
        if (step >= 0 && matchGems[step] is { } sound) SoundUtils.PlaySound(sound);
        else Log.Warning("No line burn sound for step " + (matchGems.Count > 0 ? step : i));
    }

    public void PlayCandyDropSound() => SoundUtils.PlaySound(fallObject);
}
