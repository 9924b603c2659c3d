namespace Mirelglow;

public interface ISoundFxManager
{
    AudioClip? GetGotStar1();
    AudioClip? GetGotStar2();
    AudioClip? GetGotStar3();
}

/// <summary>The sounds that every kind of level has.</summary>
public abstract class SoundFxManagerAbstract : Component, ISoundFxManager
{
    public required AudioClip? bonusReceived, lowMovesTimeLeft;

    public static SoundFxManagerAbstract? instanceAbstract => Current<SoundFxManagerAbstract>.Value;

    public abstract AudioClip? GetGotStar1();
    public abstract AudioClip? GetGotStar2();
    public abstract AudioClip? GetGotStar3();

    protected override void OnCreated() => Current<SoundFxManagerAbstract>.Value = this;
}
