namespace Mirelglow;

/// <summary>Where a used booster came from.</summary>
public enum BoosterSource { Unknown = 0, Free = 1, JustBought = 2, BoughtBefore = 3, BoughtOnLose = 4, BoughtOnSpecialSale = 5 }
