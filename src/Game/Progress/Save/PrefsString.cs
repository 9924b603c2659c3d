namespace Mirelglow;

/// <summary>A text that each account keeps for itself. The account counts that was there when this object was made.</summary>
public sealed class PrefsString
{
    readonly string key;
    string value;

    public PrefsString(string key, string defaultValue)
    {
        this.key = key + (Auth.IsAuthorized() ? Auth.GetClientUid() : "dev");
        value = Store.Get(this.key, defaultValue);
    }

    public static implicit operator string(PrefsString text) => text.value;
    public override string ToString() => value;

    public void SetValue(string newValue)
    {
        if (newValue == value) return;
        value = newValue;
        Store.Set(key, value);
        FrameSave.Ask();
    }
}
