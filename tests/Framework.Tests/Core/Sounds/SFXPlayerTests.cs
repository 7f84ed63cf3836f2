/*
 * Checks which sounds the effects player reports as ended and which it plays while effects are
 * switched off. Each test gets a new game, with the settings proxy initialised before the player
 * is used. Ended sounds are collected by number, and loudness is read from a mixer connected to
 * the game.
 */
using Saucepan.Engine.Sounds;
using Tav.Base;
using Tav.Base.GameSettings;
using Tav.GameSettings.Core;

namespace Saucepan.Framework.Tests.Core.Sounds;

public sealed class SFXPlayerTests : IDisposable
{
    /// <summary>
    /// Two channels at a constant 0.5 for one second, which is 30 ticks of the game.
    /// </summary>
    private static readonly SoundClip Second = new([
        .. Enumerable.Repeat(0.5f, SoundClip.Rate * 2),
    ]);

    private readonly FrameworkGame game = new(
        """{ "buildInformationData": { "supportedLanguages": ["EnglishGB"] } }""",
        new() { Locale = "en_GB" }
    );
    private readonly List<int> ended = [];
    private readonly TavBaseSFXPlayer player;

    public SFXPlayerTests()
    {
        TavGameSettingsProxyManager.Instance.Initialize();
        player = TavBaseSFXPlayer.Instance;
        player.OnSFXPlaybackComplete += ended.Add;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A sound that was stopped or replaced is not reported. Stopping the replaced number must
    /// leave the current sound alone: it is still silent in the log after 29 ticks and reported by
    /// the 34th.
    /// </summary>
    [Fact]
    public void Only_a_sound_that_ends_by_itself_is_reported()
    {
        player.StopSFX(player.PlaySFX(Second));
        var replaced = player.PlaySFX(Second);
        var id = player.PlaySFX(Second);
        player.StopSFX(replaced);
        game.Tick(29);
        Assert.Empty(ended);
        game.Tick(5);
        Assert.Equal([id], ended);
        Assert.Equal((-1, false), (player.CurrentSoundID, player.SceneObject.ActiveSelf));
    }

    [Fact]
    public void With_effects_off_only_who_insists_is_heard()
    {
        var mixer = new Mixer();
        game.World.Sounds.Connect(mixer);
        player.PlaySFX(Second);
        TavGameSettingsProxy.Instance!.DoOnSettingChanged(TavGameSettingsProxySetting.SFX, false);
        game.World.Sounds.TransitionTo(new(0, 0), 0);
        Assert.Equal(-1, player.PlaySFX(Second));
        Assert.Equal(0, Heard(mixer));

        game.World.Resources.Register("Voice/English2", () => Second);
        // Insisting does not help here, as no clip is registered under the name without the "2";
        // -1 means that nothing was played.
        Assert.Equal(-1, player.PlayLocalizedSFX("Voice", true));
        Assert.NotEqual(-1, player.PlayLocalizedSFX("Voice", "2", true));
        Assert.Equal(0.5f, Heard(mixer), 0.01f);
    }

    /// <summary>
    /// The clip is constant, so the last sample of the rendered stretch is enough to tell its
    /// level.
    /// </summary>
    private static float Heard(Mixer mixer)
    {
        var stereo = new float[SoundClip.Rate / 5];
        mixer.Render(stereo);
        return stereo[^1];
    }
}
