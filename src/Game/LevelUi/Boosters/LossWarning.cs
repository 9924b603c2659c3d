namespace Mirelglow;

/// <summary>Turns the offer of a booster into the last word before a loss: says what has run out, and what closing it costs.</summary>
public sealed class LossWarning : Component
{
    public required LabelWidget title, cost;
    /// <summary>Only shown before a loss.</summary>
    public List<SceneObject> parts = [];

    /// <param name="spell">The booster that would save the level.</param>
    public void Show(SpellKind spell)
    {
        title.Text = Localization.Get(EnumText.Name(spell == SpellKind.AddTime ? LostCondition.TimeOut : LostCondition.MovesOut));
        cost.Text = Localization.Get(LifeCost.IsPaid ? "LossCostsLife" : "LossCostsLevel");
        foreach (var part in parts) part.Active = true;
    }
}
