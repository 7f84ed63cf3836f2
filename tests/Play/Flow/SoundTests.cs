using Saucepan.Engine.Sounds;
using Saucepan.Game.Flow.Loading;
using Tav.Base.GameSettings;
using Tav.GameSettings.Core;

namespace Saucepan.Play.Flow;

public sealed class SoundTests
{
    [Fact]
    public void Dining_music_gives_way_to_cooking_music_and_comes_back()
    {
        using var play = new Playthrough();
        var music = new List<string>();
        play.World.Sounds.Posted += (name, action, _) =>
        {
            if (name.StartsWith("music/", StringComparison.Ordinal))
                music.Add($"{name} {action}");
        };
        var child = play.Child;
        play.ComeIn();
        Assert.Equal(["music/idle Play"], music);

        child.Tap("Cover");
        child.Wait(4);
        child.Tap("Salad");
        child.Wait(1);
        child.Tap("Salad");
        child.WaitUntil(() => music.Count == 3, "the kitchen's music");
        Assert.Equal(["music/idle Stop", "music/cooking Play"], music[1..]);

        child.WaitUntil(
            () => play.Resolve<SceneLoadingSystem>().FadingState.Value == FadeState.FadedIn,
            "the kitchen"
        );
        child.Tap("Back");
        child.WaitUntil(() => music.Count == 5, "the dining room's music");
        Assert.Equal(["music/cooking Stop", "music/idle Play"], music[3..]);
    }

    [Fact]
    public void Parents_can_switch_off_the_music_alone()
    {
        using var play = new Playthrough();
        play.Child.WaitUntil(() => play.CanTouch("TitleScreen/Start"), "the title");
        Assert.Equal(new MixSnapshot(Music: 1, Effects: 1), play.World.Sounds.Snapshot);
        TavGameSettingsProxy.Instance!.DoOnSettingChanged(
            TavGameSettingsProxySetting.Music,
            state: false
        );
        Assert.Equal(new MixSnapshot(Music: 0, Effects: 1), play.World.Sounds.Snapshot);
    }
}
