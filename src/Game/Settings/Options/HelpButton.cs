namespace Mirelglow;

/// <summary>Opens the pages of all lessons.</summary>
public sealed class HelpButton : SimpleButton, IClickListener
{
    protected override void OnSceneStart() => Sync();
    public override void Sync() => Owner.Active = TutorialPopup.PopupExists();

    public void OnClick() => TutorialPopup.ShowPopup(null);
}
