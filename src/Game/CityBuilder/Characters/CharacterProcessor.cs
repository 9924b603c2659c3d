namespace Mirelglow;

/// <summary>What a tap on a character does.</summary>
public class CharacterProcessor
{
    /// <summary>True when the tap was used.</summary>
    public virtual bool OnClick(CharacterConfig characterConfig, CharacterProgress characterProgress, CharacterSlot characterSlot) => false;
}

/// <summary>Opens the list of a quest.</summary>
public sealed class CharacterProcessorQuest(EQuestType questType) : CharacterProcessor
{
    public override bool OnClick(CharacterConfig characterConfig, CharacterProgress characterProgress, CharacterSlot characterSlot)
    {
        if (IngamePopupGeneral.PopupsShown()) return false;
        QuestInfoPopup.ShowPopup(popup =>
        {
            popup.ShowQuests(EQuestType.None);
            popup.SetQuestType(questType);
            popup.SetImage(characterSlot.characterKind, Face.None);
        }, null);
        return true;
    }
}

/// <summary>Says the text of that key.</summary>
public sealed class CharacterProcessorSay([TextKey] string key) : CharacterProcessor
{
    public override bool OnClick(CharacterConfig characterConfig, CharacterProgress characterProgress, CharacterSlot characterSlot)
    {
        if (IngamePopupGeneral.PopupsShown()) return false;
        CharacterQuotePopup.Say(characterSlot.characterKind, key, null);
        return true;
    }
}
