using System.Numerics;

namespace Mirelglow;

/// <summary>A text in the scene, made of text meshes: one is the text, the others its shadow.</summary>
public class TextLabel : Component
{
    static readonly Vector2[] shadowPlaces = [new(1, 1), new(-1, -1), new(1, -1), new(-1, 1), new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    public string text = "";
    /// <summary>All below its object when none are named.</summary>
    public List<TextMesh> TextMeshes = [];
    /// <summary>Those of them that stand round the text: none, four or eight.</summary>
    public List<TextMesh> TextMeshesShadow = [];
    public float shadowOffset = 0.01f;
    /// <summary>Above 0, this and the font go to every mesh.</summary>
    public float characterSize;
    public Font? font;

    public void SetText(int number) => SetText(Numbers.Write(number));

    public void SetText(string newText)
    {
        newText = newText.Replace("\\n", "\n");
        if (newText == text) return;
        text = newText;
        Show();
    }

    public void Disable() => Switch(false);
    public void Enable() => Switch(true);

    protected override void OnCreated() => Check();

    protected void Check()
    {
        if (TextMeshes.Count == 0) TextMeshes = Owner.AllInChildren<TextMesh>(inactiveToo: true);
        if (characterSize > 0)
            foreach (var mesh in TextMeshes) (mesh.Style.Font, mesh.CharacterSize) = (font ?? TextMeshes[0].Style.Font, characterSize);
        if (Get<RendererSortLayerScript>() is { } own)
            foreach (var sorter in Owner.AllInChildren<RendererSortLayerScript>(inactiveToo: true))
                sorter.sortingLayerName = own.sortingLayerName;
        for (int i = 0; i < Math.Min(TextMeshesShadow.Count, shadowPlaces.Length); i++)
            TextMeshesShadow[i].Owner.LocalPosition = new Vector3(shadowPlaces[i] * shadowOffset, 0);
        Show();
    }

    void Show()
    {
        foreach (var mesh in TextMeshes) mesh.Text = text;
    }

    void Switch(bool on)
    {
        foreach (var mesh in TextMeshes) mesh.Enabled = on;
    }
}

/// <summary>One whose look may change while the game runs.</summary>
public sealed class TextLabelInGame : TextLabel
{
    /// <summary>After its fields were changed.</summary>
    public void UpdateX() => Check();

    public void SetColor(Color color)
    {
        foreach (var mesh in TextMeshes) mesh.Style.Color = color;
    }
}
