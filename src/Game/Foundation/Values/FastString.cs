/*
 * Collects characters in a growing buffer. The public Append overloads reduce their value to a
 * span for the private one, which copies it and drops the kept text; ToString then builds the text
 * anew.
 */
using System.Globalization;

namespace Orrin;

/// <summary>A text builder to reuse. The text is made once and kept until the next change.</summary>
public sealed class FastString(int initialCapacity = 64)
{
    private char[] buffer = new char[initialCapacity];
    private int length;
    private string? text;

    /// <summary>
    /// Null adds nothing.
    /// </summary>
    public FastString Append(string? value) => Append(value.AsSpan());

    public FastString Append(object? value) => Append(value?.ToString());

    public FastString Append(int value)
    {
        // The longest int, -2147483648, has 11 characters.
        Span<char> digits = stackalloc char[11];
        value.TryFormat(digits, out var count, provider: CultureInfo.InvariantCulture);
        return Append(digits[..count]);
    }

    public FastString AppendLine() => Append(Environment.NewLine);

    public FastString Clear()
    {
        // The buffer is kept at its size, so refilling it needs no new memory until it is
        // outgrown.
        length = 0;
        text = null;
        return this;
    }

    public override string ToString() => text ??= new string(buffer, 0, length);

    private FastString Append(ReadOnlySpan<char> more)
    {
        // At least doubles: 60 characters in a buffer of 64 plus 100 more need 160, which beats
        // 128.
        if (length + more.Length > buffer.Length)
            Array.Resize(ref buffer, Math.Max(buffer.Length * 2, length + more.Length));
        more.CopyTo(buffer.AsSpan(length));
        length += more.Length;
        text = null;
        return this;
    }
}
