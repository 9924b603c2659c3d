namespace Glow;

/// <summary>A click brings the object to the middle of its scroll view.</summary>
public sealed class CenterOnClick : Component, IClickListener
{
    public void OnClick() => Owner.InParents<ScrollView>().Alive()?.CenterOn(Owner);
}
