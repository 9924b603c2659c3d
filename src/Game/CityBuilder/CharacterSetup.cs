namespace Mirelglow;

/// <summary>The characters of the story.</summary>
public sealed class CharacterSetup : CharacterSetupAbstract
{
    public static CharacterSetup GetInstance() => Host.Current.State<CharacterSetup>();
}
