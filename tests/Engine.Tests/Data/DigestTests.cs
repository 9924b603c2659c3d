/*
 * Compares Digest with known SHA-1 results and a round trip through its cipher, and feeds XmlText
 * plain, entity-bearing and unreadable text.
 */
using System.Security.Cryptography;
using System.Text;

namespace Glow.Tests;

public class DigestTests
{
    [Test]
    public void Digests_and_ciphers_match_their_standards()
    {
        Assert.That(Digest.Hex(Digest.Sha1("abc")), Is.EqualTo("a9993e364706816aba3e25717850c26c9cd0d89d"));
        Assert.That(Digest.Base64(Digest.Sha1("abc")), Is.EqualTo("qZk+NkcGgWq6PiVxeFDCbJzQ2J0="));
        // The text has 17 bytes, one more than a cipher block of 16, so zero padding fills it up
        // to 32.
        byte[] key = Encoding.ASCII.GetBytes("0123456789abcdef"), start = new byte[16], text = Encoding.ASCII.GetBytes("seventeen letters");
        byte[] closed = Digest.Encrypt(text, key, start, PaddingMode.Zeros);
        Assert.That(closed, Has.Length.EqualTo(32));
        // Without padding removal the 15 filled bytes stay visible after the text.
        Assert.That(Digest.Decrypt(closed, key, start, PaddingMode.None), Is.EqualTo(text.Concat(new byte[15])));
    }

    [Test]
    public void Entities_in_xml_stay_closed()
    {
        Assert.That(XmlText.Parse("<banners><banner><id>1</id></banner><banner/></banners>")!.Elements("banner").Count(), Is.EqualTo(2));
        // Null and an empty value both pass; content taken from the named file would not.
        Assert.That(XmlText.Parse("<!DOCTYPE a [<!ENTITY x SYSTEM \"file:///etc/hostname\">]><a>&x;</a>")?.Value ?? "", Is.Empty);
        Assert.That(XmlText.Parse("nothing"), Is.Null);
    }
}
