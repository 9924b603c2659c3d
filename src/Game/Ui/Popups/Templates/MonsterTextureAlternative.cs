/*
 * Pairs a character with its pictures; asking for an alternative that isn't set gives the main
 * one.
 */
namespace Mirelglow;

/// <summary>A character's pictures.</summary>
[Data]
public sealed class MonsterTextureAlternative
{
    public MonsterKind monsterKind;
    public required Sprite main;
    public Sprite? alternative;

    public Sprite GetCharTexture(bool isMain) => isMain ? main : alternative ?? main;
}
