/*
 * Checks which music plays as the restaurant moves between dining, cooking, awards and the intro,
 * and how the settings change the mix. Each test publishes stream values or events through
 * SoundCheck, runs time on and reads Music. Mixer presets and snapshots change as soon as an event
 * arrives, while music is posted in later ticks. Reading Music also empties the list, so each
 * assertion sees just what came since the one before.
 */
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Presentation.Sound;
using static Saucepan.Game.Flow.Loading.SettingsDataChangedEvent;

namespace Saucepan.Game.Tests.Presentation.Sound;

public sealed class MusicTests : IDisposable
{
    private readonly SoundCheck restaurant = new();

    public void Dispose() => restaurant.Dispose();

    [Fact]
    public void Dining_music_gives_way_to_cooking_music_and_comes_back()
    {
        restaurant.Tick();
        Assert.Equal(["characters"], restaurant.World.Sounds.ActivePresets);

        var recipe = restaurant.Recipe;
        restaurant.Streams.RecipeStartedAndFaded.SetAndNotify(recipe);
        // Told twice, it happens once.
        restaurant.Streams.RecipeStartedAndFaded.SetAndNotify(recipe);
        Assert.Equal(["stations"], restaurant.World.Sounds.ActivePresets);
        // The tunes don't overlap: dining music stops first, and cooking music starts between 0.75
        // s and 0.85 s after the recipe began.
        restaurant.RunFor(0.75);
        Assert.Equal(["music/idle Stop"], Music);
        restaurant.RunFor(0.1);
        Assert.Equal(["music/cooking Play"], Music);

        restaurant.Streams.RecipeCompletedAndFaded.SetAndNotify(recipe);
        restaurant.RunFor(1);
        Assert.Equal(["music/cooking Stop", "music/idle Play"], Music);
        Assert.Equal(["characters"], restaurant.World.Sounds.ActivePresets);
    }

    [Fact]
    public void Who_gives_up_at_once_never_hears_both_tunes()
    {
        var recipe = restaurant.Recipe;
        restaurant.Tick();
        restaurant.Streams.RecipeStartedAndFaded.SetAndNotify(recipe);
        restaurant.RunFor(0.3);
        // At 0.3 s the cooking music is still waiting to start. Going back cancels it, so
        // "music/cooking Play" is missing from the list, though its Stop is posted.
        restaurant.Streams.RecipeRestartedAndFaded.SetAndNotify(recipe);
        restaurant.RunFor(2);
        Assert.Equal(["music/idle Stop", "music/cooking Stop", "music/idle Play"], Music);
    }

    [Fact]
    public void A_star_award_interrupts_the_dining_music()
    {
        // Each step of the award is published in turn, but the whole row of them yields a single
        // fade-out and a single return of the music.
        foreach (var step in Enum.GetValues<AwardProgress>())
        {
            restaurant.Publish(new StarAwardEvent(step));
            restaurant.Tick();
        }
        restaurant.Tick();
        Assert.Equal(["music/idle FadeOut", "music/idle Play"], Music);
    }

    [Fact]
    public void The_first_intro_brings_music_and_the_street_until_the_kitchen_opens()
    {
        // A guest who has seen the intro gets neither music nor street noise; the same event with
        // false brings both.
        restaurant.Publish(new IntroAudioEvent(HasPlayedIntro: true));
        restaurant.RunFor(1);
        Assert.Empty(Music);
        restaurant.Publish(new IntroAudioEvent(HasPlayedIntro: false));
        restaurant.RunFor(1);
        Assert.Equal(["introScene/sfx Play", "music/idle Play"], Music);
        restaurant.Publish(new LoadSceneEvent("Street", ShouldFade: true));
        restaurant.Tick(2);
        Assert.Empty(Music);
        // This name equals OpenKitchen in SoundCheck. Loading "Street" before it changed nothing,
        // and now the street noise stops while the music plays on.
        restaurant.Publish(new LoadSceneEvent("Kitchen", ShouldFade: true));
        restaurant.Tick(2);
        Assert.Equal(["introScene/sfx Stop"], Music);
    }

    [Fact]
    public void Music_and_sound_are_switched_each_by_itself()
    {
        // Each row builds on those before it, so their order matters. Sound effects start switched
        // off, hence MuteSFX after the first row and SoundsOn after the second. Vegetarian has
        // nothing to do with sound and leaves the mix alone. The last row ends with effects on and
        // music off, which is MuteMX.
        var volume = restaurant.Restaurant.Resolve<VolumeAudioSystem>();
        (SettingsType Type, bool IsOn, object Snapshot)[] steps =
        [
            (SettingsType.Music, true, volume.MuteSFX),
            (SettingsType.SFX, true, volume.SoundsOn),
            (SettingsType.Vegetarian, false, volume.SoundsOn),
            (SettingsType.SFX, false, volume.MuteSFX),
            (SettingsType.Music, false, volume.SoundsOff),
            (SettingsType.SFX, true, volume.MuteMX),
        ];
        foreach (var (type, isOn, snapshot) in steps)
        {
            restaurant.Publish(new SettingsDataChangedEvent(type, isOn));
            Assert.Same(snapshot, restaurant.World.Sounds.Snapshot);
        }
        // Lets the posts caused by the rows come out, so that clearing Heard removes them before
        // the next check.
        restaurant.Tick(2);
        restaurant.Heard.Clear();

        // Music goes from off to on just once here, so the tune starts once. Effects are still on
        // from the last row, which makes the snapshot SoundsOn.
        restaurant.Publish(new SettingsDataChangedEvent(SettingsType.Music, true));
        restaurant.Publish(new SettingsDataChangedEvent(SettingsType.Music, true));
        restaurant.Tick(2);
        Assert.Same(volume.SoundsOn, restaurant.World.Sounds.Snapshot);
        Assert.Equal(["music/idle Play"], Music);
    }

    /// <summary>What was played since the last look, without the changes of the mix.</summary>
    private string[] Music
    {
        get
        {
            // ToArray has to run before Clear: the query is lazy and would otherwise read the
            // emptied list.
            var heard = restaurant.Heard.Where(post => !post.StartsWith("DynamicMixer")).ToArray();
            restaurant.Heard.Clear();
            return heard;
        }
    }
}
