/*
 * Replaces a null, empty or whitespace-only text with the fallback, which is returned unchecked.
 */
namespace Tav.Base;

internal static class BlankTexts
{
    public static string IfBlank(this string? text, string fallback) =>
        string.IsNullOrWhiteSpace(text) ? fallback : text;
}
