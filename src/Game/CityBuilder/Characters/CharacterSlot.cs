/*
 * Shows or hides a character at its place in the scene and turns a tap there into a click on its
 * saved record. The slot registers with The.characterManager when created, so that
 * CharacterProgress can reach it by slotId. At scene start it takes kind and state from the
 * record, or keeps its own kind and hides when there is none.
 */
namespace Mirelglow;

/// <summary>A place of the village where a character can stand. Without a record in the save nobody does.</summary>
public sealed class CharacterSlot : Component
{
    const float TapPixels = 10;

    public int slotId;
    public CharacterKind characterKind;

    SlotPress press;

    CharacterProgress? Record => The.characterManager.GetCharacterProgress(slotId);

    protected override void OnCreated() => The.characterManager.RegisterSlot(this);
    protected override void OnDestroyed() => The.characterManager.UnregisterSlot(this);

    protected override void OnSceneStart()
    {
        characterKind = Record?.characterKind ?? characterKind;
        OnStateChange(Record?.state ?? CharacterStateKind.Hidden, CharacterStateKind.None);
    }

    public void OnStateChange(CharacterStateKind newState, CharacterStateKind oldState)
    {
        // None leaves the visibility as it is.
        if (newState != CharacterStateKind.None) SetShown(newState == CharacterStateKind.Active);
    }

    public void Show() => SetShown(true);
    public void Hide() => SetShown(false);

    void SetShown(bool isShown)
    {
        // Switches renderers and collider, not the object itself, so hiding does not deactivate
        // the slot.
        foreach (var layer in Owner.AllInChildren<Renderer>(inactiveToo: true)) layer.Enabled = isShown;
        Get<SceneCollider>()?.Enabled = isShown;
    }

    protected override void OnPointerPress() => press = SlotPress.Begin();

    protected override void OnPointerRelease(bool over)
    {
        if (press.IsTap(this, TapPixels)) Record?.OnClick(this);
    }
}
