/*
 * Checks three small helpers: the conversion of text to a flag, the MD5 digest and the choice of
 * the platform that a build names in its configuration.
 */
using Tav.Base;
using Tav.Base.Runtime;

namespace Saucepan.Framework.Tests.Core.Texts;

public sealed class TextTests
{
    /// <summary>
    /// A null flag stands for text that must be refused with an InvalidCastException. Case does not
    /// matter, and empty text counts as false.
    /// </summary>
    [Theory]
    [InlineData("TRUE", true)]
    [InlineData("1", true)]
    [InlineData("f", false)]
    [InlineData("", false)]
    [InlineData("yes", null)]
    public void Only_a_clear_yes_or_no_becomes_a_flag(string text, bool? flag)
    {
        if (flag is { } expected)
            Assert.Equal(expected, TavBaseBoolConverter.ToBoolean(text));
        else
            Assert.Throws<InvalidCastException>(() => TavBaseBoolConverter.ToBoolean(text));
    }

    /// <summary>
    /// The digest is expected as 32 hexadecimal digits in lower case.
    /// </summary>
    [Fact]
    public void A_text_s_digest_is_the_usual_one() =>
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", TavBaseCryptoHelper.MD5Hash("abc"));

    /// <summary>
    /// The name has to match exactly: "google" finds nothing. The name of the interface or of some
    /// foreign type gives no platform either, and without a platform both questions are answered
    /// with false.
    /// </summary>
    [Theory]
    [InlineData("Google", "Google", true, false)]
    [InlineData("Vivo", "Vivo", true, true)]
    [InlineData("IOS", "IOS", false, false)]
    [InlineData("google", null, false, false)]
    [InlineData("IPlatform", null, false, false)]
    [InlineData("../System.Diagnostics.Process", null, false, false)]
    public void A_build_belongs_to_one_of_the_known_platforms_or_to_none(
        string name,
        string? platform,
        bool android,
        bool business
    )
    {
        using var game = new FrameworkGame(
            $"{{\"buildInformationData\": {{ \"platform\": \"{name}\" }} }}"
        );
        Assert.Equal(
            (platform, android, business),
            (
                TavBaseRuntimePlatformHelper.CurrentPlatform?.GetType().Name,
                TavBaseRuntimePlatformHelper.IsCurrentPlatformAndroid(),
                TavBaseRuntimePlatformHelper.IsCurrentPlatformB2B()
            )
        );
    }
}
