/*
 * Builds an album when the scene starts, by copying a template for the pictures and clips that the
 * prefab library has for certain quests. A picture depends on whether its quest is finished, while
 * a clip has its own unlock check. Add makes a plain entry that cannot be pressed, and AddClip
 * then gives it an action.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>One picture of the album.</summary>
public sealed class UnlockedItem : Component
{
    public required Sprite2DWidget icon;
    /// <summary>Plays a clip again; things have nothing to play.</summary>
    public required Button button;
}

/// <summary>An album of the story's things and clips. Each is locked until its quest is done.</summary>
public sealed class UnlockedView : Component
{
    const float MostTilt = 20;

    /// <summary>Is copied for each entry.</summary>
    public required UnlockedItem template;
    public required SceneObject table;
    public Sprite? iconLocked, iconVideo;

    [NotStored] public List<UnlockedItem> items = [];

    protected override void OnSceneStart()
    {
        // The template itself stays hidden; Add switches each copy on.
        template.Owner.Active = false;
        if (GamePrefabsCitybuilder.instance is not { } library) return;
        foreach (var quest in Enum.GetValues<EQuestType>()
            .Where(static quest => EnumText.Name(quest).Contains("Mirel", StringComparison.Ordinal)))
        {
            bool isDone = The.questManager.IsFinishedQuest(quest);
            // Tested on its own, apart from the clip: a quest can bring a picture, a clip, both or
            // neither.
            if (library.GetImageForAnimation(quest) != null)
                Add(isDone ? library.GetImageForPopup(quest) : library.GetEmptyImageForPopup(quest),
                    Rng.Effects.Range(-MostTilt, MostTilt));
            if (library.GetVideo(quest) != null) AddClip(quest, library.IsVideoUnlocked(quest));
        }
        table.Get<Arranger>()?.Reposition();
    }

    void AddClip(EQuestType quest, bool isUnlocked)
    {
        var play = Add(isUnlocked ? iconVideo : iconLocked, 0).button;
        play.OnClick.Set(() => VideoPopup.ShowPopup(quest, null, gameMusicOff: true, pauseOnly: false));
        // Must follow Add, which disables the button of every new entry. A locked clip keeps its
        // action but cannot be pressed.
        play.IsEnabled = isUnlocked;
    }

    UnlockedItem Add(Sprite? picture, float tilt)
    {
        var item = AddChild(table, template);
        item.icon.Sprite = picture;
        item.Owner.LocalAngles = new Vector3(0, 0, tilt);
        item.button.IsEnabled = false;
        item.Owner.Active = true;
        items.Add(item);
        return item;
    }
}
