/*
 * Gives the story's characters fixed numbers, which skip 9, so a loop must go through the defined
 * members and not count from 0 to 23.
 */
namespace Mirelglow;

/// <summary>The characters of the story, stored by name.</summary>
public enum CharacterKind
{
    None = 0,
    Manager = 1,
    Tim = 2,
    Ed = 3,
    Miners = 4,
    Bill = 5,
    BigJim = 6,
    Bandits = 7,
    EdSheriff = 8,
    Mirel = 10,
    Rodivav = 11,
    Mom = 12,
    Sindrev = 13,
    Torvek = 14,
    Ovela = 15,
    Pipwick = 16,
    Nimmi = 17,
    Creature = 18,
    Haskun = 19,
    Belvarro = 20,
    Sam = 21,
    Clones_1and2 = 22,
    Clone_3 = 23,
}
