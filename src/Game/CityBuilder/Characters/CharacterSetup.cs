namespace Mirelglow;

/// <summary>The characters of the story. None of them answers a tap.</summary>
public sealed class CharacterSetup : CharacterSetupCitybuilder
{
    public static CharacterSetupAbstract GetInstance() => Host.Current.State<CharacterSetup>();

    public CharacterSetup() =>
        InitCharacters(
            [.. Enum.GetValues<CharacterKind>().Where(kind => kind != CharacterKind.None).Select(kind => new CharacterConfig(kind))]);
}
