using System.Numerics;

namespace Mirelglow;

/// <summary>What goes with a level button's face: its size, the outline of its number, and the padlock of a closed one.</summary>
public sealed class LevelButtonDress : Component
{
    public required TextMesh number;

    /// <summary>Lies on a closed button with the number in grey, and takes the presses that the button does not.</summary>
    public required SceneObject padlock;
    public required TextLabel lockedNumber;

    public float currentSize = 0.96f, openSize = 0.78f, lockedSize = 0.72f;
    public Color plainEdge = Color.Parse("#2E1660"), pinkEdge = Color.Parse("#4E0630"), bonusEdge = Color.Parse("#064B5C");

    public void Fit(LevelSprite face, bool isCurrent)
    {
        bool isLocked = face is LevelSprite.LevelMapLocked or LevelSprite.LevelMapRequirementsLocked or LevelSprite.BonusLevelLocked;
        Owner.LocalScale = new Vector3(isCurrent ? currentSize : isLocked ? lockedSize : openSize);
        number.Style.EffectTop = number.Style.EffectBottom = face switch
        {
            LevelSprite.BonusLevelDone or LevelSprite.BonusLevelCurrent => bonusEdge,
            _ when isCurrent || face == LevelSprite.LevelMapRequirementsDone => pinkEdge,
            _ => plainEdge,
        };
    }

    public void SetLocked(bool isLocked, string levelNumber)
    {
        padlock.Active = isLocked;
        lockedNumber.SetText(levelNumber);
    }
}
