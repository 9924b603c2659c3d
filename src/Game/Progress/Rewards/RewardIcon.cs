namespace Mirelglow;

/// <summary>What one reward icon shows.</summary>
public readonly record struct RewardItemsList(string iconName, float count, bool disabled = false);

/// <summary>The picture of one reward and how many.</summary>
public sealed class RewardIcon : Component
{
    static readonly Color dimmed = new(1, 1, 1, 110 / 255f);

    public required SpriteWidget icon;
    public required LabelWidget count;
    /// <summary>Stands before the number.</summary>
    public string sign = "";

    public void Sync(string iconName, float amount, bool disabled)
    {
        icon.SpriteName = iconName;
        icon.Color = disabled ? dimmed : Color.White;
        count.Text = sign + Numbers.Write(amount);
        count.Owner.Active = amount > 0;
    }
}
