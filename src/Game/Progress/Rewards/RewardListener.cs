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
        int rubies = GoldSetup.GetRubyRewardForCompletion(model.newStars) - GoldSetup.GetRubyRewardForCompletion(model.oldStars);
        Owner.Active = rubies > 0;
        if (rubies > 0 && label != null) label.Text = $"+{rubies}";
    }
}
