namespace Mirelglow;

/// <summary>In place of an empty list of quests: the way to the next place, or else that there is nothing to do.</summary>
public sealed class NoQuestsText : Component
{
    protected override void OnEnabled() => OnLocalize();

    public void OnLocalize() => Get<LabelWidget>()!.Text = StoryOrder.WayOn ?? Localization.Get("NoActiveQuests");
}
