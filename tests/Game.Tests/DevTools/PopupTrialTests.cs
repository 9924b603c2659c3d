namespace Mirelglow.Tests;

public class PopupTrialTests
{
    static List<string> FaultsOf(Action<ConfirmPopup> spoil)
    {
        using var host = Host.Headless(scene: PopupSamples.Scene);
        host.FailsOnErrors = false;
        host.Run(2);
        var trial = new PopupTrial(host, new PopupSample(typeof(ConfirmPopup), "Spoilt", () =>
        {
            ConfirmPopup.ShowPopup("Well?", null);
            spoil(Travel.TopPopup<ConfirmPopup>());
        }, []));
        trial.Watch(60);
        trial.Close();
        return [.. trial.Faults];
    }

    [Test]
    public void A_sound_popup_has_no_faults() => Assert.That(FaultsOf(_ => { }), Is.Empty);

    [Test]
    public void A_text_that_comes_late_and_does_not_fit_is_named_once_with_its_label()
    {
        const string Text = "Donaudampfschifffahrtsgesellschaftskapitän";
        var faults = FaultsOf(popup => UIUtils.SetTimeout(() => popup.CloseButton!.InChildren<LabelWidget>()!.Text = Text, 700));
        Assert.That(faults, Has.One.Items.And.All.Contains("Main/Frame/").And.All.Contains(Text));
    }

    [Test]
    public void A_popup_that_stays_is_a_fault_and_so_is_an_error_on_the_way_out()
    {
        Assert.That(FaultsOf(popup =>
        {
            popup.SetOnEscapeAction(() => { });
            foreach (var button in popup.Owner.AllInChildren<Button>()) button.OnClick.Set(() => { });
        }), Is.EqualTo(new[] { "cannot be closed" }));
        Assert.That(FaultsOf(popup => popup.onClose = () => Log.Error("on purpose")), Is.EqualTo(new[] { "logs \"on purpose\"" }));
    }
}
