namespace Mirelglow;

/// <summary>Points at a slot of the village, and lets only that one be tapped.</summary>
public sealed class GameEventHandlerHighlightBuildingSlot(int slotId) : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        if (The.buildingManager.GetSlot(slotId) is { } slot && Highlighter.instance is { } highlighter)
        {
            highlighter.Show(ScrollTo.WhatStandsOn(slot), slot.Owner);
            return;
        }
        Logger.w(LogPrefixKind.CityBuilder, $"{nameof(GameEventHandlerHighlightBuildingSlot)}: no slot {slotId}");
        // The script has locked the map, and waits for a tap that cannot come.
        new GameEventHandlerMapClickAllow().Handle(null);
    }
}

public sealed class GameEventHandlerHighlightCharacterSlot(int slotId) : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        if (The.characterManager.GetSlot(slotId) is { } slot) Highlighter.instance?.Show(slot.Owner, slot.Owner);
    }
}

public sealed class GameEventHandlerHighlightRemove : GameEventHandler
{
    public override void Handle(GameEvent? e) => Highlighter.instance?.Hide();
}
