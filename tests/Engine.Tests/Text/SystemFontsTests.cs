using System.Text;

namespace Glow.Tests;

public class SystemFontsTests
{
    const string Windows = "malgunbd.ttf meiryob.ttc msyhbd.ttc segoeuib.ttf tahomabd.ttf YuGothB.ttc";
    const string Mac = "AppleSDGothicNeo.ttc/Hiragino Sans GB.ttc/PingFang.ttc/ヒラギノ角ゴシック W3.ttc/ヒラギノ角ゴシック W6.ttc";
    const string Linux = "DejaVuSans-Bold.ttf NanumGothicBold.ttf TakaoPGothic.ttf wqy-zenhei.ttc";

    // The same character: its shape differs with the reader's language.
    [TestCase(Windows, "zh", "msyhbd.ttc")] [TestCase(Windows, "ja", "YuGothB.ttc")] [TestCase(Windows, "ko", "malgunbd.ttf")]
    [TestCase(Mac, "zh", "PingFang.ttc")] [TestCase(Mac, "ja", "ヒラギノ角ゴシック W6.ttc")] [TestCase(Mac, "ko", "AppleSDGothicNeo.ttc")]
    [TestCase(Linux, "zh", "wqy-zenhei.ttc")] [TestCase(Linux, "ja", "TakaoPGothic.ttf")] [TestCase(Linux, "ko", "NanumGothicBold.ttf")]
    [TestCase("msyhbd.ttc tahomabd.ttf", "ja", "msyhbd.ttc", TestName = "Another language's font is better than boxes")]
    public void Each_language_has_its_own_shape_of_a_shared_character(string files, string language, string chosen)
    {
        string[] paths = [.. files.Split(files.Contains('/') ? '/' : ' ').Select(static file => "fonts/" + file.Normalize(NormalizationForm.FormD))];
        Assert.That(Path.GetFileName(SystemFonts.Choices(paths, '直', language).First()).Normalize(), Is.EqualTo(chosen));
    }
}
