using System.Text;

namespace Mirelglow;

// Bytes as text, and text as bytes.
public static partial class Utils
{
    public static string ToBase64String(byte[] bytes) => Convert.ToBase64String(bytes);
    public static byte[] FromBase64String(string text) => Convert.FromBase64String(text);

    public static byte[] UTF8GetBytes(string text) => Encoding.UTF8.GetBytes(text);
    public static byte[] UTF8GetBytes(char[] characters) => Encoding.UTF8.GetBytes(characters);
    public static string GetString(byte[] bytes) => Encoding.UTF8.GetString(bytes);

    public static string ByteArrayToHexString(byte[] bytes) => Convert.ToHexStringLower(bytes);

    /// <exception cref="FormatException"/>
    public static byte[] HexToByteArray(string text) =>
        text.Length % 2 == 0
            ? Convert.FromHexString(text)
            : throw new FormatException("The binary key cannot have an odd number of digits");

    /// <summary>Of a digit in either case; what is no digit gives a number without meaning.</summary>
    public static int GetHexVal(char digit) => digit <= '9' ? digit - '0' : digit < 'a' ? digit - 'A' + 10 : digit - 'a' + 10;
}
