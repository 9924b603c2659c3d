namespace Glow.Tests;

public class TextInputTests
{
    [TestCase("abc", Key.Left, "ab-c")]
    [TestCase("سلام", Key.Right, "سلا-م")]
    [TestCase("سلام", Key.Left, "سلام-")]
    public void An_arrow_moves_the_caret_the_way_it_points(string written, Key arrow, string expected)
    {
        using var ui = new Interface();
        var field = ui.Widget<LabelWidget>(ui.Panel(0).Owner, width: 400).Owner.Add<TextInput>();
        ui.Host.Run(1);
        field.Focus();
        ui.Host.Input.Text(written);
        ui.Host.Input.Key(arrow);
        ui.Host.Input.Text("-");
        ui.Host.Run(2);
        Assert.That(field.Value, Is.EqualTo(expected));
    }
}
