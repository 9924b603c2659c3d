namespace Mirelglow;

/// <summary>A field for the name by which friends know the player. It is never left empty.</summary>
public sealed class NameSelector : Component, ISelectListener
{
    public required TextInput input;
    [NotStored] public Action? OnChange;

    PrefsString? prefsData;

    protected override void OnCreated()
    {
        input.OnChange.Set(() => SetName(input.Value));
        input.OnSubmit.Set(static () => Ui.Selected = null);
    }

    /// <summary>The name is whole once the player leaves the field.</summary>
    public void OnSelect(bool selected)
    {
        if (selected) return;
        CheckMyName();
        Friends.Introduce();
    }

    /// <summary>Until a screen has called this, nothing is stored.</summary>
    public void SetPrefsKey(string key)
    {
        prefsData = new PrefsString(key, "");
        CheckMyName();
        SetNameValue(prefsData);
    }

    void CheckMyName()
    {
        // Who rubs out the old name is about to write another.
        if (prefsData?.ToString() == "" && !input.HasFocus) SetNameValue(Friends.MyName ?? LanguageUtils.GenerateMyName());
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
