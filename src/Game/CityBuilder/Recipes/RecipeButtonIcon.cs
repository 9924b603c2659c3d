/*
 * Shows one requirement on a recipe's button: Show writes picture and count and leaves the mark to
 * MarkShort, which RecipeButton also calls by itself.
 */
namespace Mirelglow;

/// <summary>One part of a price.</summary>
public sealed class RecipeButtonIcon : Component
{
    public SpriteWidget? icon;
    public LabelWidget? countLabel;
    /// <summary>Shown while the player has enough.</summary>
    public SceneObject? tick;
    /// <summary>
    /// Both are white unless set, and then only the tick tells enough from short.
    /// </summary>
    public Color enoughColor = Color.White, shortColor = Color.White;

    public void Show(string iconName, string count, bool isShort)
    {
        icon?.SpriteName = iconName;
        countLabel?.Text = count;
        MarkShort(isShort);
    }

    public void MarkShort(bool isShort)
    {
        countLabel?.Color = isShort ? shortColor : enoughColor;
        tick?.Active = !isShort;
    }
}
