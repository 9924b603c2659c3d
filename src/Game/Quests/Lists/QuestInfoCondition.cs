using System.Numerics;

namespace Mirelglow;

/// <summary>One line of a list: a condition, a heading or a reward. Each kind's template has only the parts that it needs.</summary>
public sealed class QuestInfoCondition : Component
{
    const int IconSize = 105, Gap = 14;

    public required LabelWidget uiLabel;

    /// <summary>Every second line has it.</summary>
    public SpriteWidget? background;
    public SceneObject? uiChecked, uiUnchecked;
    public SpriteWidget? conditionIcon;

    /// <summary>Behind the icon; the lines take the variants in turn.</summary>
    public Sprite2DWidget? conditionIconBackground;
    public List<Sprite> conditionBgVariants = [];
    public LabelWidget? textProgress;

    public void Fill(int index, string text, string? progress, string? spriteName, bool check)
    {
        uiLabel.Text = text;
        textProgress?.Text = progress ?? "";
        background?.Owner.Active = index % 2 == 0;
        uiChecked?.Active = check;
        uiUnchecked?.Active = !check;
        bool hasIcon = conditionIcon?.ShowFitted(spriteName, IconSize) ?? false;
        conditionIcon?.Owner.Active = hasIcon;
        conditionIconBackground?.Owner.Active = hasIcon;
        if (conditionBgVariants.Count > 0) conditionIconBackground?.Sprite = conditionBgVariants[index % conditionBgVariants.Count];
        if (!hasIcon) GiveRoom(conditionIconBackground);
        if (string.IsNullOrEmpty(progress)) GiveRoom(textProgress);
    }

    // The text takes over the place of a neighbour that has nothing to show.
    void GiveRoom(Widget? neighbour)
    {
        if (neighbour == null) return;
        var label = uiLabel.Owner;
        int room = neighbour.Width - Gap;
        uiLabel.Width += room;
        label.LocalPosition += new Vector3(Math.Sign(neighbour.Owner.LocalPosition.X - label.LocalPosition.X) * room / 2f, 0, 0);
    }
}
