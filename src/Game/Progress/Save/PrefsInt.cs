namespace Mirelglow;

/// <summary>A number that each account keeps for itself. The account counts that was there when this object was made.</summary>
public sealed class PrefsInt
{
    readonly string key;
    int value;

    public PrefsInt(string key, int defaultValue)
    {
        this.key = key + Auth.GetClientUid();
        value = Store.Get(this.key, defaultValue);
    }

    public static implicit operator int(PrefsInt number) => number.value;

    public void SetValue(int newValue)
    {
        if (newValue == value) return;
        value = newValue;
        Store.Set(key, value);
        FrameSave.Ask();
    }
}
