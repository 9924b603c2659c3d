/*
 * Maps each CharacterKind to its CharacterConfig, whose processor decides what a tap does. A
 * subclass fills the table through InitCharacters, and CharacterProgress.GetConfig reads it by
 * kind, with null for a kind that was not added.
 */
namespace Mirelglow;

public sealed class CharacterConfig(CharacterKind characterKind)
{
    public readonly CharacterKind characterKind = characterKind;
    /// <summary>None: a tap on the character does nothing.</summary>
    public CharacterProcessor? characterProcessor;
}

/// <summary>A table of characters.</summary>
public abstract class CharacterSetupAbstract
{
    readonly Dictionary<CharacterKind, CharacterConfig> characters = [];

    public CharacterConfig? GetCharacterConfig(CharacterKind kind) => characters.GetValueOrDefault(kind);

    public void InitCharacters(params CharacterConfig[] added)
    {
        foreach (var config in added)
        {
            // A kind given twice is logged as an error, but the later config still wins.
            if (characters.ContainsKey(config.characterKind))
                Logger.e(LogPrefixKind.CityBuilder, "Replacing CharacterConfig " + config.characterKind);
            characters[config.characterKind] = config;
        }
    }

    public CharacterSetupAbstract Validate() => this;

    public void ValidateCharacter(CharacterConfig config)
    {
        // Only logs: the config is neither changed nor removed from the table.
        if (config.characterKind == CharacterKind.None) Logger.e(LogPrefixKind.CityBuilder, "CharacterSetup: config for None");
    }
}

public abstract class CharacterSetupCitybuilder : CharacterSetupAbstract;
