/*
 * Drives a picker for peoples that can be worked by arrows, mouse wheel or drop-down list.
 * SetPrefsKey must be called to make the choice lasting: it opens the stored number and then loads
 * the choices, which restores the earlier one. Each way of choosing ends in SetRace, which updates
 * the pictures, the name, the list and the stored value, and then tells OnChange.
 */
namespace Mirelglow;

/// <summary>The sign of a people.</summary>
[Data]
public sealed class RaceIcon
{
    public Race race;
    public Sprite? icon;
}

/// <summary>Lets the player choose a people, and remembers the choice.</summary>
public sealed class RaceSelector : Component, IWheelListener
{
    public DropDownList? list;
    public Button? prevButton, nextButton;
    public Sprite2DWidget? texture, unitTexture;
    public LabelWidget? raceName;
    public List<RaceIcon> raceIcons = [];

    [NotStored] public Race currentRace;
    [NotStored] public List<Race> allowedRaces = [];
    [NotStored] public PrefsInt? PrefsData;
    [NotStored] public Action<Race>? OnChange;
    readonly Dictionary<string, Race> racesDics = [];

    protected override void OnCreated()
    {
        prevButton?.OnClick.Set(PrevRace);
        nextButton?.OnClick.Set(NextRace);
        list?.OnChange.Set(ChangeList);
    }

    public void SetPrefsKey(string key)
    {
        // Must exist before the choices are set, since SetAllowedRaces reads the stored place from
        // it.
        PrefsData = new PrefsInt(key, 0);
        SetAllowedRaces(Races.Choices());
    }

    public void SetAllowedRaces(List<Race> races)
    {
        allowedRaces = races;
        foreach (var race in races)
        {
            // The list holds keys, not localized names; racesDics leads from a key back to its
            // race.
            list?.Items.Add(Races.RaceKey(race));
            racesDics[Races.RaceKey(race)] = race;
        }
        int place = PrefsData is { } stored ? stored : 0;
        // The cast to uint turns a negative place into a huge number, so one comparison rejects
        // both ends: -1 becomes 4294967295.
        if ((uint)place < (uint)races.Count) SetRace(races[place]);
        else Log.Info("Current race not found:" + place);
    }

    public void SetRace(Race race)
    {
        SetTextureForRace(race);
        currentRace = race;
        // The inner Max keeps the upper bound at 0 for an empty list; Clamp throws when its
        // maximum lies below its minimum.
        PrefsData?.SetValue(Math.Clamp((int)race, 0, Math.Max(allowedRaces.Count - 1, 0)));
        // Assigned only when different, so a change reported by the list does not set it again.
        if (list != null && list.Selection != Races.RaceKey(race)) list.Selection = Races.RaceKey(race);
        raceName?.Text = Races.RaceString(race);
        VersusImages.ShowUnit(unitTexture, GetMonster());
        // Also runs when a stored choice is restored, not only when the player picks.
        OnChange?.Invoke(race);
    }

    public void SetTextureForRace(Race race)
    {
        if (raceIcons.Find(icon => icon.race == race)?.icon is not { } picture) Log.Info("Image for race not found");
        else if (texture != null) texture.Sprite = picture;
    }

    public Race GetRace() => currentRace;
    public MonsterKind GetMonster() => Races.RaceMonster(currentRace);

    /// <summary>The character of the people that is stored under the key.</summary>
    public static void GetPrefsTexture(Sprite2DWidget? picture, string key) =>
        VersusImages.ShowUnit(picture, Races.RaceMonster(Races.GetRaceFromPrefs(key)));

    public void PrevRace() => Step(-1);
    public void NextRace() => Step(1);
    void IWheelListener.OnWheel(float delta) => Step(delta > 0 ? -1 : 1);

    void Step(int way)
    {
        // Adding the count keeps the remainder from going negative: with 4 races, a step of -1
        // from 0 gives (0 - 1 + 4) % 4 = 3.
        if (allowedRaces.Count > 0) SetRace(allowedRaces[((int)currentRace + way + allowedRaces.Count) % allowedRaces.Count]);
    }

    public void ChangeList()
    {
        if (list != null && racesDics.TryGetValue(list.Selection, out var race)) SetRace(race);
    }
}
