namespace Mirelglow;

/// <summary>A part of the win popup that shows something the win has brought.</summary>
public abstract class RewardListener : Component
{
    public abstract void Sync(WinLevelModel model);
}

/// <summary>The rubies for stars that the player hadn't earned before.</summary>
public sealed class RubyRewardPerStarListener : RewardListener
{
    public LabelWidget? label;

    protected override void OnCreated() => label ??= Get<LabelWidget>();

    public override void Sync(WinLevelModel model)
    {
        Owner.Active = model.Rubies > 0;
        if (model.Rubies > 0 && label != null) label.Text = $"+{model.Rubies}";
    }
}
