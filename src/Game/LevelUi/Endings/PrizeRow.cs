namespace Mirelglow;

/// <summary>
/// Lines up the prizes of a win round the middle, whichever of them there are. A panel of rewards takes a place for each.
/// </summary>
public sealed class PrizeRow : Component
{
    public int pitch = 148, width = 540;

    protected override void OnLateFrame()
    {
        var prizes = Owner.Children;
        int all = 0, before = 0;
        for (int i = 0; i < prizes.Count; i++) all += Places(prizes[i]);
        for (int i = 0; i < prizes.Count; i++)
        {
            int places = Places(prizes[i]);
            var place = prizes[i].LocalPosition with { X = (before + (places - all) / 2f) * pitch };
            if (prizes[i].LocalPosition != place) prizes[i].LocalPosition = place;
            before += places;
        }
        float scale = Math.Min(1, width / (float)Math.Max(all * pitch, 1));
        if (Owner.LocalScale.X != scale) Owner.LocalScale = new(scale, scale, 1);
    }

    static int Places(SceneObject prize)
    {
        if (!prize.Active) return 0;
        if (prize.Get<RewardPanelAbstract>()?.grid is not { } rewards) return 1;
        int count = 0;
        for (int i = 0; i < rewards.Owner.Children.Count; i++)
            if (rewards.Owner.Children[i].Active) count++;
        return count;
    }
}
