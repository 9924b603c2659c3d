using System.Numerics;

namespace Mirelglow;

/// <summary>One thing to achieve: its picture and its count. A panel without a picture of its own shows a child item instead.</summary>
public partial class TargetItem : Component
{
    /// <summary>For the child item.</summary>
    public TargetItem? targetItemPrefab;
    public LabelWidget? count;
    /// <summary>The mark of a goal that is met.</summary>
    public SpriteWidget? background;
    public SpriteWidget? icon;
    public Color colorMany = new(0.2f, 0.12f, 0.09f), colorZero = Color.White;
    /// <summary>Room for one item.</summary>
    public int size = 120;
    /// <summary>The picture takes its sprite's own size.</summary>
    public bool makePixelPerfect = true;
    /// <summary>Only what is left; otherwise what is done, and of how many.</summary>
    public bool simpleData = true;
    /// <summary>Plays when the count goes down.</summary>
    public Tween? rotationOnSuccess;
    public bool verticalAlign;
    /// <summary>Parent of child items; the item itself when unset.</summary>
    public SceneObject? targetTransform;

    [NotStored] public List<TargetItem> items = [];
    [NotStored] public ItemCount? virtualItemCount, itemCount;
    /// <summary>Made smaller when it has many items.</summary>
    [NotStored] public SceneObject? panel;
    /// <summary>-1 before the first count.</summary>
    [NotStored] public int currentCount = -1, newCount = -1;
    [NotStored] public int totalCount;
    int awaited;
    [NotStored] public LevelConfigAbstract? currentLevel;

    public LevelConfig? currentLevelMain => currentLevel as LevelConfig;

    public void SetLevel(LevelConfigAbstract? level) => currentLevel = level;
    public void SetTargetItemPrefab(TargetItem? prefab) => targetItemPrefab = prefab;

    public void SetItemCount(ItemCount? record, SceneObject owningPanel)
    {
        (itemCount, panel) = (record, owningPanel);
        if (record == null) return;
        totalCount = record.Count;
        SetSprite(GameLogic.GetSprite(record.ItemKind, GetCurrentCampaign(), record.Color));
        Sync();
    }

    public Campaign GetCurrentCampaign()
    {
        if (currentLevel == null) Log.Info("currentLevel is null");
        else if (currentLevel.levelParameters == null) Log.Info("currentLevel.levelParameters is null");
        else return currentLevel.levelParameters.campaign;
        return Campaign.None;
    }

    public void SetSprite(string name)
    {
        if (icon == null) return;
        icon.SpriteName = name == "Score" && The.config.HasFlag(Flag.CityBuilder) ? ScoresPanel.StarByCompletions(currentLevel) : name;
        if (makePixelPerfect) icon.TakeNaturalSize();
    }

    /// <summary>A piece has set off for here, or has arrived: the board has counted it already, and the goal answers now.</summary>
    public void Await(int pieces)
    {
        awaited += pieces;
        if (pieces < 0) Sync();
    }

    public virtual void Sync()
    {
        SetNewCount();
        if (awaited > 0) newCount = Math.Clamp(currentCount, newCount, newCount + awaited);
        CheckCount();
        SyncBackgroundIcon();
        if (icon == null) SyncAdditionalTargetCandy();
        SyncLabels();
    }

    public virtual void SetNewCount() => newCount = itemCount?.Count ?? newCount;

    public void CheckCount()
    {
        if (newCount < currentCount && currentCount != -1) CollectedAnimation();
        else if (currentCount < newCount) UnCollectedAnimation();
        currentCount = newCount;
    }

    public void SyncBackgroundIcon()
    {
        if (background == null) return;
        bool isDone = currentCount <= 0;
        if (isDone && !background.Owner.Active) SoundUtils.PlaySound(SoundFxManager.instance?.goalCompleted);
        background.Owner.Active = isDone;
    }

    public void SyncAdditionalTargetCandy()
    {
        if (targetItemPrefab == null)
        {
            Log.Error("No Prefab found for SyncAdditionalTargetCandy!:", Owner);
            return;
        }
        if (items.Count > 0)
        {
            foreach (var item in items) item.Sync();
            return;
        }
        var child = AddChild(targetTransform.Alive() ?? Owner, targetItemPrefab);
        child.SetLevel(currentLevel);
        child.SetItemCount(GetVirtualItemCount(), Owner);
        child.SetPosition(0, 1);
        items.Add(child);
    }

    public virtual void SyncLabels()
    {
        if (count == null) return;
        if (simpleData)
        {
            count.Text = currentCount <= 0 ? "0" : $"{currentCount}";
        }
        else
        {
            if (itemCount != null) totalCount = Math.Max(totalCount, itemCount.Count);
            count.Text = $"{Math.Max(totalCount - currentCount, 0)}/{totalCount}";
        }
        count.Color = ColorOf(currentCount >= 1);
    }

    protected Color ColorOf(bool many) => many ? colorMany : colorZero;

    /// <summary>What the child item counts.</summary>
    public virtual ItemCount? GetVirtualItemCount()
    {
        Log.Error("No virtual overriding function found!");
        return null;
    }

    /// <summary>The picture that stands for this goal.</summary>
    public SceneObject GetGameObject() => icon != null ? icon.Owner : items.Count > 0 ? items[0].GetGameObject() : Owner;

    /// <summary>Place number <paramref name="index"/> in a row of <paramref name="total"/>.</summary>
    public void SetPosition(int index, int total)
    {
        float offset = PlaceInRow(index, total, ref size, panel);
        Owner.LocalPosition = verticalAlign ? new(0, offset, 0) : new(offset, 0, 0);
    }

    /// <summary>Two have more room, and more than three move together on a smaller panel.</summary>
    internal static float PlaceInRow(int index, int total, ref int size, SceneObject? panel)
    {
        if (total == 2) size += 30;
        if (total > 3)
        {
            size -= 20;
            panel?.LocalScale = new Vector3(4f / total, 4f / total, 1);
        }
        return index * size - (total - 1) * size / 2f;
    }
}
