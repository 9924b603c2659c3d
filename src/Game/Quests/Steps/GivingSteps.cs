namespace Mirelglow;

public sealed class GameEventHandlerGiveGold(int count) : GameEventHandlerVisual
{
    public override void Handle(GameEvent? e) => CitybuilderInterface.AddRubies(count, TransactionType.QuestSystem);

    public override string GetDescription() => $"{count} [ruby]";
    public override string ToString() => $"Handler[GiveGold,{count}]";
}

/// <param name="spellKind">None for a random one: drawn when it is first shown or given, and the same from then on.</param>
public sealed class GameEventHandlerGiveSpell(SpellKind spellKind, int count) : GameEventHandlerVisual
{
    SpellKind spellKind = spellKind;

    public SpellKind GetSpell() => spellKind == SpellKind.None ? spellKind = SpellUtils.GetRandomAvailableSpell() : spellKind;

    public override void Handle(GameEvent? e) => CitybuilderInterface.AddBooster(GetSpell(), count);

    public override string GetDescription()
    {
        string name = EnumText.Name(GetSpell());
        bool hasIcon = spellKind is SpellKind.Killer or SpellKind.Shuffle or SpellKind.Joker or SpellKind.Mega;
        return hasIcon ? $"{count} [Booster{name}]" : $"{count} × {LanguageUtils.GetUnits(1, name, null)}";
    }

    public override string ToString() => $"Handler[GiveSpell,{EnumText.Name(GetSpell())}*{count}]";
}

/// <param name="collectibleKind">None for a random one: drawn when it is first shown or given, and the same from then on.</param>
public sealed class GameEventHandlerGiveCollectible(CollectibleKind collectibleKind, int count) : GameEventHandlerVisual
{
    CollectibleKind collectibleKind = collectibleKind;

    public CollectibleKind GetCollectible() =>
        collectibleKind == CollectibleKind.None ? collectibleKind = The.collectibleSetup.GetRandomCollectible() : collectibleKind;

    public override void Handle(GameEvent? e) => CitybuilderInterface.AddCollectible(GetCollectible(), count);

    public override string GetDescription() =>
        RawResource.Of(GetCollectible())?.InWords(count) ?? $"{count} × {CitybuilderInterface.GetText(EnumText.Name(GetCollectible()))}";

    public override string ToString() => $"Handler[GiveCollectible,{EnumText.Name(GetCollectible())}*{count}]";
}
