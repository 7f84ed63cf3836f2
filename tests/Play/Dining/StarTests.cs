/*
 * Follows stars from the score to the places that show them, and Moku between its spots. The tests
 * set the score just below or at a threshold, let a meal or the opening of the restaurant trigger
 * the ceremony, and compare the text from Shown before and after it. WaitAt ties these checks to
 * where the camera rests.
 */
using Orrin;
using R3;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Mascot;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Dining.Stars;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Dining;

public sealed class StarTests
{
    [Fact]
    public void Each_of_three_stars_has_its_ceremony_once_and_the_guests_wait_for_it()
    {
        using var folder = new TemporaryFolder();
        using var play = new Playthrough(new() { DataFolder = folder.Path });
        play.OpenRestaurant();
        var data = play.Resolve<GameDataSystem>();
        // Progress of the ceremonies, in the order of the events; cleared after each star, so that
        // a repeated step would show.
        List<AwardProgress> steps = [];
        play.Resolve<IEventSystem>()
            .OnEvent<StarAwardEvent>()
            .Subscribe(e => steps.Add(e.Progress));
        Assert.Equal("0 0 0 none", Shown(play));
        play.Picture("no-star");

        // Indexed by the number of stars whose ceremony is over, so the first entry is for none.
        string[] hats = ["none", "Cap", "Toque", "GrandToque"];
        // The score is raised to 0, 49 and 149, each just short of a star, so that the next
        // group's meal wins it. Max keeps a score that is already higher.
        for (var star = 1; star <= 3; star++)
        {
            // The meals in between would show nothing new.
            data.Score.Value = Math.Max(data.Score.Value, new[] { 0, 49, 149 }[star - 1]);
            FeedGroup(play);
            play.WaitAt(CameraTargetTag.StarAward);
            // When the ceremony starts, only the score bar has the new star: the first gives "1 0
            // 0 none" here and "1 1 1 Cap" after it.
            Assert.Equal($"{star} {star - 1} {star - 1} {hats[star - 1]}", Shown(play));
            foreach (var (i, seconds) in new[] { .8, .6, .8, 1.1 }.Index())
            {
                play.Child.Wait(seconds);
                play.Picture($"ceremony-{star}-{i + 1}");
            }
            // They have finished eating, but may not get up before the ceremony is over.
            Assert.All(
                play.Guests(),
                guest => Assert.Equal(CharacterState.Sitting, guest.State.Value)
            );
            play.Child.WaitUntil(() => play.Guests().Count == 0, "the guests to leave");
            play.LetGuestsIn();
            play.Child.Wait(1);
            Assert.Equal($"{star} {star} {star} {hats[star]}", Shown(play));
            Assert.Equal([1, 2, 3, 4, 5], steps.Select(step => (int)step));
            steps.Clear();
        }
        play.Picture("three-stars", WindowSize.Narrow, WindowSize.Wide);
        // With three stars a further group brings no ceremony, and the score stays at 151.
        play.ServeGroup();
        Assert.Empty(steps);
        Assert.Equal(151, data.Score.Value);

        play.Restart();
        play.ComeIn();
        Assert.Equal("3 3 3 GrandToque", Shown(play));
    }

    /// <summary>
    /// The score is set on the title screen while no award is marked as seen. One ceremony makes up
    /// for it, for the highest star only: AwardsSeen ends as 3, without 1 and 2.
    /// </summary>
    [Fact]
    public void A_star_that_was_never_awarded_is_made_up_for_once_the_restaurant_is_open()
    {
        using var play = new Playthrough();
        play.Child.WaitFor("TitleScreen/Start");
        play.Resolve<GameDataSystem>().Score.Value = 151;
        play.Child.TapOnceThere("TitleScreen/Start");
        play.WaitAt(CameraTargetTag.StarAward);
        // The cover has gone before the star arrives.
        Assert.Equal("3 2 2 Toque", Shown(play));
        play.WaitAt(CameraTargetTag.Table);
        Assert.Equal([3], play.Resolve<GameDataSystem>().AwardsSeen);
    }

    /// <summary>
    /// Compares the width of the filling with that of its track. At 50 hearts, one short of the
    /// star, a gap of at least 15 must still be seen; at 51 there is none.
    /// </summary>
    [Fact]
    public void The_score_bar_looks_full_only_when_the_next_star_is_won()
    {
        using var play = new Playthrough();
        play.OpenRestaurant(stars: 1);
        var score = play.Resolve<GameDataSystem>().Score;
        var track = play.Find("ScoreBar/Pill/Track");
        foreach (
            var (hearts, least, most) in ((int, int, int)[])[(46, 25, 50), (50, 15, 25), (51, 0, 0)]
        )
        {
            score.Value = hearts;
            play.Child.Wait(3);
            play.Picture($"bar-{hearts}");
            Assert.InRange(WidthOf(track) - WidthOf(track.Find("Full")!), least, most);
        }

        static float WidthOf(SceneObject bar) => bar.Get<RectTransform>()!.Rect.Width;
    }

    [Fact]
    public void Moku_works_at_four_spots_in_the_overview_and_is_back_when_the_camera_rests_elsewhere()
    {
        using var play = new Playthrough();
        play.OpenRestaurant(stars: 2);
        var moku = play.Find("Moku").Get<MokuComponent>()!;
        var home = moku.Transform.Position;
        play.OrderAndSkipToTrays("Salad");
        var camera = play.Resolve<CameraEntities>().Rig!.CameraTarget;
        var views = play.World.Scenes.All<CameraTarget>();
        CameraTargetTag[] stations =
        [
            CameraTargetTag.Recipe,
            CameraTargetTag.TrashBin,
            CameraTargetTag.Blender,
        ];
        HashSet<string> seen = [];
        // Each round goes to the overview and then to one of three stations in turn. The limit of
        // 40 ends the test with the poses seen so far if one of the four never comes up.
        for (var round = 0; seen.Count < 4; round++)
        {
            Assert.True(round < 40, $"Only at {string.Join(", ", seen)}");
            GoTo(CameraTargetTag.Overview);
            // The spot's trigger has the same name as the state it starts, so it serves both for
            // the check and for telling the spots apart.
            var pose = moku.CurrentAnimationAnchor.Value!.Trigger;
            Assert.True(moku.Get<Animator>()!.CurrentState(0).Is(pose), pose);
            if (seen.Add(pose))
                play.Picture(pose);
            GoTo(stations[round % stations.Length]);
            Assert.Equal(home, moku.Transform.Position);
        }

        void GoTo(CameraTargetTag tag)
        {
            // Sets the target directly, without a tap, and then waits for the camera to arrive.
            camera.Value = views.First(view => view.Type == tag);
            play.WaitAt(tag);
        }
    }

    private static void FeedGroup(Playthrough play)
    {
        play.LetGuestsIn();
        // The number of guests is taken once, before the meals, so that each gets one dish.
        for (var guests = play.Guests().Count; guests > 0; guests--)
        {
            play.CookAndServe("Sandwich");
            play.FeedDish();
        }
    }

    /// <summary>The stars on the score bar, on the sign and on the menu, and Moku's hat.</summary>
    private static string Shown(Playthrough play)
    {
        var stars = ((string[])["BarStars", "SignStars", "CoverStars"]).Select(display =>
            play.Find(display).Get<Animator>()!.GetInt(AnimatorParameters.Stars)
        );
        // Fails if two hats are worn at once; with no hat the text ends in "none".
        var hat = play.Find("Moku")
            .Get<UniformComponent>()!
            .Hats.SingleOrDefault(hat => hat.SceneObject.ActiveSelf);
        return $"{string.Join(' ', stars)} {hat?.Name ?? "none"}";
    }
}
