namespace Mirelglow;

/// <summary>Each such label that is made shows the next of the texts, as hints on a loading screen do.</summary>
public sealed class SwitchText : Component
{
    sealed class Turn
    {
        public int State;
    }

    /// <summary>The keys stand for texts; otherwise they are shown as they are.</summary>
    public bool localize;
    public string[] keys = [];

    protected override void OnCreated()
    {
        if (keys.Length == 0) return;
        string key = keys[Host.Current.State<Turn>().State++ % keys.Length];
        Get<LabelWidget>()?.Text = localize && Localization.Has(key) ? Localization.Get(key) : key;
    }
}
