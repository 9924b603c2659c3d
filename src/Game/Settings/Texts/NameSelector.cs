namespace Mirelglow;

/// <summary>A field for the name by which friends know the player. It is never left empty.</summary>
public sealed class NameSelector : Component
{
    public required TextInput input;
    [NotStored] public Action? OnChange;

    PrefsString? prefsData;

    protected override void OnCreated() => input.OnChange.Set(() => SetName(input.Value));

    /// <summary>Until a screen has called this, nothing is stored.</summary>
    public void SetPrefsKey(string key)
    {
        prefsData = new PrefsString(key, "");
        CheckMyName();
        SetNameValue(prefsData);
    }

    void CheckMyName()
    {
        if (prefsData?.ToString() == "") SetNameValue(Friends.GetMyInfo()?.GetFullName().Trim() is { Length: > 0 } known ? known : LanguageUtils.GenerateMyName());
    }

    public void SetName(string name)
    {
        if (prefsData == null) return;
        prefsData.SetValue(name.Trim());
        CheckMyName();
        Friends.SetPlayerInfo(prefsData);
        OnChange?.Invoke();
    }

    public string GetName() => input.Value;
    public void SetNameValue(string name) => input.Value = name;
}
