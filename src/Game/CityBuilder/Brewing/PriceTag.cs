namespace Mirelglow;

/// <summary>What the player holds of something, against what it takes.</summary>
public sealed class PriceTag : Component
{
    public LabelWidget? label;
    /// <summary>Shown while there is enough, and while there is not.</summary>
    public SceneObject? finished, active;

    public void Show(int held, int needed)
    {
        label?.Text = $"{held} / {needed}";
        finished?.Active = held >= needed;
        active?.Active = held < needed;
    }
}
