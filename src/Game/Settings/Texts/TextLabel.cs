using System.Globalization;

namespace Mirelglow;

/// <summary>A text in the scene, made of text meshes: one is the text, the others its shadow.</summary>
public sealed class TextLabel : Component
{
    public string text = "";
    public List<TextMesh> TextMeshes = [];

    public void SetText(int number) => SetText(number.ToString(CultureInfo.InvariantCulture));

    public void SetText(string newText)
    {
        newText = newText.Replace("\\n", "\n");
        if (newText == text) return;
        text = newText;
        Show();
    }

    public void Disable() => Switch(false);
    public void Enable() => Switch(true);

    protected override void OnCreated() => Show();

    void Show()
    {
        foreach (var mesh in TextMeshes) mesh.Text = text;
    }

    void Switch(bool on)
    {
        foreach (var mesh in TextMeshes) mesh.Enabled = on;
    }
}
