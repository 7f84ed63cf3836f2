/*
 * Checks how AudioSystem turns published AudioEvents into posts to the sound engine. Events gather
 * during a tick and are played at its end, at most one for each sound, and SoundCheck lists in
 * Heard what was posted. Further tests cover the screen fade, delays and the passing on of a
 * target.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Tests.Presentation.Sound;

public sealed class AudioSystemTests : IDisposable
{
    private readonly SoundCheck kitchen = new();

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void Of_all_wishes_of_a_tick_the_last_for_each_sound_is_played_at_its_end()
    {
        // Twenty lids shrink to one, and the coins' Stop replaces their Play. What remains is
        // played newest first: coins, success, lid.
        for (var piece = 0; piece < 20; piece++)
            kitchen.Publish(new AudioEvent("lid"));
        kitchen.Publish(new AudioEvent("coins"));
        kitchen.Publish(new AudioEvent("success"));
        kitchen.Publish(new AudioEvent("coins", PlayType.Stop));
        Assert.Empty(kitchen.Heard);
        kitchen.Tick();
        Assert.Equal(["coins Stop", "success Play", "lid Play"], kitchen.Heard);
    }

    [Fact]
    public void Wishes_of_neighbouring_ticks_are_played_each_in_its_turn()
    {
        kitchen.Publish(new AudioEvent("lid"));
        // This one comes when the tick's sounds are being played already.
        kitchen.World.EndOfFrame.Post(() => kitchen.Publish(new AudioEvent("lid", PlayType.Stop)));
        // The late Stop neither replaces the Play of this tick nor gets lost; it waits for the
        // next one.
        kitchen.Tick();
        Assert.Equal(["lid Play"], kitchen.Heard);
        kitchen.Tick();
        Assert.Equal(["lid Play", "lid Stop"], kitchen.Heard);
    }

    /// <summary>
    /// Stop and FadeOut pass under any cover, the other types only when the screen is FadedIn or
    /// duringFade is set.
    /// </summary>
    [Theory]
    [InlineData(FadeState.FadedIn, PlayType.Play, false, true)]
    [InlineData(FadeState.FadingOut, PlayType.Play, false, false)]
    [InlineData(FadeState.FadedOut, PlayType.FadeIn, false, false)]
    [InlineData(FadeState.FadingIn, PlayType.None, false, false)]
    [InlineData(FadeState.FadingIn, PlayType.None, true, true)]
    [InlineData(FadeState.FadedOut, PlayType.Stop, false, true)]
    [InlineData(FadeState.FadedOut, PlayType.FadeOut, false, true)]
    public void A_covered_screen_lets_through_silence_and_what_asks_for_it(
        FadeState cover,
        PlayType type,
        bool duringFade,
        bool isHeard
    )
    {
        var state = kitchen.Restaurant.Resolve<SceneLoadingSystem>().FadingState;
        state.Value = cover;
        // The cover counts at the moment of publishing. If it were read at the end of the tick,
        // each row would be heard, since the screen is open again by then.
        kitchen.Publish(new AudioEvent("lid", type, duringFade));
        // What was dropped stays dropped.
        state.Value = FadeState.FadedIn;
        kitchen.Tick(2);
        Assert.Equal(isHeard ? 1 : 0, kitchen.Heard.Count);
    }

    [Fact]
    public void A_delayed_sound_comes_when_it_is_due_unless_the_router_is_switched_off()
    {
        var late = new AudioEvent { EventName = "lid", Options = new(Delay: 0.5f) };
        kitchen.Publish(late);
        // Fifteen ticks are still silent; the sixteenth plays the lid.
        kitchen.Tick(15);
        Assert.Empty(kitchen.Heard);
        kitchen.Tick();
        Assert.Equal(["lid Play"], kitchen.Heard);

        kitchen.Publish(late);
        kitchen.Tick(5);
        var router = kitchen.Restaurant.Resolve<AudioSystem>();
        // Switching off discards the delayed sound, and switching on again doesn't bring it back.
        // One second later Heard still holds just the lid from before.
        router.Enabled = false;
        router.Enabled = true;
        kitchen.RunFor(1);
        Assert.Single(kitchen.Heard);
    }

    [Fact]
    public void Only_a_sound_with_a_place_hands_over_who_makes_it()
    {
        var guest = new Animator();
        kitchen.Restaurant.Add("Pim", guest);
        kitchen.Publish(
            new AudioEvent
            {
                EventName = "lid",
                Options = new(Is3D: true),
                Target = guest,
            }
        );
        // Without Is3D the target is dropped, so the entry ends after "Play". The unknown name
        // below adds no entry and doesn't throw.
        kitchen.Publish(new AudioEvent { EventName = "coins", Target = guest });
        kitchen.Publish(new AudioEvent("nothing is called this"));
        kitchen.Tick();
        Assert.Equal(["coins Play", $"lid Play {guest}"], kitchen.Heard);
    }
}
