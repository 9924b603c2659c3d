namespace Mirelglow.Tests;

/// <summary>The editor's scene, with a server in memory.</summary>
public abstract class EditorTest
{
    protected Host host;

    protected static EditorGuiMain Editor => (EditorGuiMain)The.editorGui;
    protected static RuntimeLevelEditor Pages => RuntimeLevelEditor.instance!;
    protected static LevelConfig Level => (LevelConfig)Editor.level!;

    [SetUp]
    public void Start()
    {
        host = Host.Headless(size: (1280, 800));
        ServerChoice.Make(ServerChoice.StartBuiltIn([], folder: null, isForDevelopment: false));
        Stage.LoadScene("Editor");
        host.Run(3);
    }

    [TearDown] public void End() => host.Dispose();

    protected void Create()
    {
        Pages.Create();
        host.Run(2);
    }

    protected void Choose(Func<Brush, bool> fits) => Editor.palette.selectedBrush = Editor.palette.brushes.FindIndex(brush => fits(brush));

    protected void Stroke(int column, int row, int toColumn, int toRow)
    {
        host.Input.Drag(Editor.MiddleOf(column, row), Editor.MiddleOf(toColumn, toRow), frames: 1);
        host.Run();
    }

    /// <summary>Into the number field that shows this now.</summary>
    protected void Type(string shown, string text)
    {
        host.Input.Tap(shown);
        host.Input.Text(text);
        host.Input.Key(Key.Return);
        host.Run();
    }
}
