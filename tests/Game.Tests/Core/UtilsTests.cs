using System.Numerics;

namespace Mirelglow.Tests;

public class UtilsTests
{
    [TestCase("Café", @"Caf\u00e9")]
    [TestCase("€\u0080\u007f", "\\u20ac\\u0080\u007f")]
    [TestCase("None", "None")]
    public void Names_in_saves_are_plain(string name, string saved)
    {
        Assert.That(Utils.EncodeNonAsciiCharacters(name), Is.EqualTo(saved));
        Assert.That(Utils.DecodeEncodedNonAsciiCharacters(saved), Is.EqualTo(name));
    }

    [TestCase(@"\u0041\u00E9\u12 x", @"Aé\u12 x")]
    [TestCase(null, "")]
    public void Escapes_are_undone_wherever_they_come_from(string? saved, string name) =>
        Assert.That(Utils.DecodeEncodedNonAsciiCharacters(saved), Is.EqualTo(name));

    [TestCase("1970-01-01 00:00:00.9", 0)]
    [TestCase("1969-12-31 23:59:59.5", 0)]
    [TestCase("2031-05-04 09:00:00", 1935651600)]
    public void Unix_time_is_cut_toward_zero(string date, int seconds) =>
        Assert.That(Utils.GetUnixTime(DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture)), Is.EqualTo(seconds));

    [Test]
    public void Numbers_for_people()
    {
        Assert.That(new[] { 3999, 4, 0 }.Select(Utils.ToRoman), Is.EqualTo(new[] { "MMMCMXCIX", "IV", "" }));
        Assert.That(() => Utils.ToRoman(4000), Throws.InstanceOf<ArgumentOutOfRangeException>());
        Assert.That(new[] { 0.00005f, 1.5f, -0.25f }.Select(Utils.NormSigned), Is.EqualTo(new[] { "0", "+1.5", "-0.25" }));
        Assert.That(new[] { 10485760L, 1572864 }.Select(Utils.ToMb), Is.EqualTo(new[] { "10", "1.5" }));
        Assert.That(new[] { 0.25f, 0.35f }.Select(Utils.RoundForUI), Is.EqualTo(new[] { 0.2f, 0.4f }).Within(0.0001f));
        using var host = Host.Headless();
        Assert.That(Utils.Percent(0.123456f), Is.EqualTo("12%"));
    }

    [TestCase("Mega", SpellKind.Mega)]
    [TestCase("103", SpellKind.Joker)]
    [TestCase("mega", SpellKind.Joker)]
    [TestCase("", SpellKind.Joker)]
    public void Only_exact_names_are_members(string text, SpellKind kind) =>
        Assert.That(Utils.ToEnum(text, SpellKind.Joker), Is.EqualTo(kind));

    [Test]
    public void A_web_page_tells_its_arguments()
    {
        using var host = Host.Headless();
        Assert.That(Utils.GetWebArgument("partner"), Is.Null);
        Utils.SetWebPage("page.html?partner=vk&x");
        Assert.That((Utils.GetWebArgument("partner"), Utils.GetWebArgument("x"), PartnerSetup.DetectWebPartner()),
            Is.EqualTo(("vk", "", PartnerKind.Vk)));
        Utils.SetWebPage("page.html?partner=Facebook");
        Assert.That(PartnerSetup.DetectWebPartner(), Is.EqualTo(PartnerKind.Ok), "letters count");
    }

    [Test]
    public void A_shuffle_keeps_all_and_repeats_with_its_seed()
    {
        int[] Shuffled()
        {
            using var host = Host.Headless(seed: 5);
            int[] list = [.. Enumerable.Range(0, 20)];
            Utils.Shuffle(list);
            return list;
        }
        Assert.That(Shuffled(), Is.EqualTo(Shuffled()).And.EquivalentTo(Enumerable.Range(0, 20)).And.Not.Ordered);
    }

    [TestCase(4f, 0.25f, 0.75f)]
    [TestCase(1f, 1f, float.NaN)]
    [TestCase(0.5f, float.NaN, float.NaN)]
    public void A_way_meets_a_circle(float length, float enters, float leaves)
    {
        MathUtils.CrossLineSegmentAndCircle(new(-2, 0, 0), new(length, 0, 0), Vector3.Zero, 1, out float t1, out float t2);
        Assert.That((t1, t2), Is.EqualTo((enters, leaves)));
    }

    [TestCase(20, false, 0.1239f)]
    [TestCase(20, true, 1.4469f)]
    [TestCase(5, false, float.NaN)]
    public void Aiming_finds_the_angle(float velocity, bool high, float angle) =>
        Assert.That(MathUtils.AimAt(Vector3.Zero, new(10, 0, 0), -9.81f, velocity, high), Is.EqualTo(angle).Within(0.0001f));

    [TestCase(65, "1:5")] [TestCase(59.9f, "0:59")] [TestCase(600, "10:0")]
    public void The_short_time_has_no_leading_zeros(float seconds, string text) =>
        Assert.That(SdUtils.ToStringTime(seconds), Is.EqualTo(text));
}
