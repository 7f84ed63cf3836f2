using System.Text;

namespace Tav.Base;

/// <summary>Keeps a stored text from being read or changed at a glance. It is no encryption, and fit for no secret.</summary>
public static class TextScrambler
{
    private static ReadOnlySpan<byte> ProductName => "Saucepan"u8;

    public static string Scramble(string text) =>
        Convert.ToBase64String(Flip(Encoding.UTF8.GetBytes(text)));

    /// <exception cref="FormatException">The text was not scrambled here.</exception>
    public static string Unscramble(string scrambled) =>
        Encoding.UTF8.GetString(Flip(Convert.FromBase64String(scrambled)));

    private static byte[] Flip(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] ^= ProductName[i % ProductName.Length];
        return bytes;
    }
}
