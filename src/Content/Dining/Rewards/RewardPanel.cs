/*
 * Builds the screen panel that shows the score and the purse while guests are at the table. Build
 * makes the canvas, hangs both displays in one panel, and gives that panel the sliding animator
 * and the list of views it belongs to. AddScoreBar and AddPurse lay out the pictures and hand the
 * live pieces, such as texts, slider and coin target, to the systems that change them. Positions
 * are in canvas units.
 */
using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Dining.Scoring;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Dining.Rewards;

/// <summary>
/// The score bar and the purse along the dining room's upper edge. They slide away for the kitchen and for the open menu.
/// </summary>
internal static class RewardPanel
{
    private const float Height = 72;

    public static void Build(Scene scene)
    {
        var canvas = scene.Add(Controls.Screen("RewardCanvas"));
        var panel = Controls.Element(canvas, "RewardPanel", RectTransform.Filling());
        panel.Add(new Animator { Controller = MakeSlide() });
        // The views for which the panel is in place; a new view of the table must be added here.
        panel.Add(
            new ViewPanelSystem
            {
                Views =
                [
                    CameraTargetTag.Table,
                    CameraTargetTag.Feeding,
                    CameraTargetTag.Cleaning,
                    CameraTargetTag.StarAward,
                ],
            }
        );
        AddScoreBar(panel);
        AddPurse(panel);
        // Must come after both displays are built, since it visits what exists by then. It lets
        // taps pass through the panel to the coins and guests behind it.
        foreach (var graphic in panel.GetAllInChildren<Graphic>(includeInactive: true))
            graphic.RaycastTarget = false;
    }

    private static void AddPurse(SceneObject panel)
    {
        // Controls.Coins returns the text, so the purse is reached as its parent and the picture
        // as the child named Coin. A change to that layout must be followed here.
        var count = Controls.Coins(panel, "0");
        var purse = count.SceneObject.Parent!;
        purse.Name = "Purse";
        var icon = purse.Find("Coin")!;
        icon.Name = "PurseIcon";
        // Coins fly to its pivot, and make it swell about it.
        var rect = icon.Get<RectTransform>()!;
        (rect.Pivot, rect.AnchoredPosition) = (new(.5f), new(21, 3));
        purse.Add(new PlayerDataComponent { PlayerID = "Player" });
        purse.Add<CoinComponent>();
        purse.Add<EntityBehaviour>();
        purse.Add(new CoinSystem { CoinText = count, TweenTarget = rect });
    }

    private static void AddScoreBar(SceneObject panel)
    {
        // Hangs from the middle of the upper edge. With its centre 52 below that edge and a height
        // of 72, it leaves a gap of 16 above.
        var place = Controls.Element(
            panel,
            "ScoreBar",
            new(new(.5f, 1), new(-50, -52), new(430, Height), new(.5f))
        );
        // The pill is a child of its place because AffectionSystem is handed the pill to animate.
        // Whatever it does there leaves the layout position alone.
        var bar = Controls.Element(place, "Pill", RectTransform.Filling());
        bar.Add(new Image { Artwork = Drawings.Get("pill") });
        Controls.Picture(bar, "Heart", "heart", new(new(0, .5f), new(8, 3), new(76), new(.5f)));
        var score = Controls.Write(
            bar,
            "0",
            31,
            new(new(0, .5f), new(78, 3), new(62, 44), new(.5f))
        );
        // The insets keep the track clear of its neighbours: the score ends 109 from the left,
        // before 114, and the stars begin 142 from the right, within 148.
        var fill = Controls.Bar(bar, "Track", RectTransform.Filling(114, 25, 148, 19), 0);
        var stars = Controls.Element(
            bar,
            "BarStars",
            new(new(1, .5f), new(-80, 3), Vector2.Zero, new(.5f))
        );
        // The empty places come first, so the golden stars are drawn over them. They keep the name
        // Socket, while StarDisplay renames the golden ones, and its animation therefore leaves
        // the places alone.
        for (var i = 0; i < 3; i++)
            AddStar(i, "star-place");
        StarDisplay.Build(stars, AwardProgress.UIExplosion, i => AddStar(i, "star-gold"));
        // The slider sits on the track, the fill's parent, and the system gets it ready made. It
        // is not interactable because it shows the score and takes no input.
        place.Add(
            new AffectionSystem
            {
                AffectionSlider = fill.SceneObject.Parent!.Add(
                    new Slider
                    {
                        Fill = fill,
                        LastGap = .12f,
                        Interactable = false,
                    }
                ),
                AffectionBarTransform = bar.Get<RectTransform>(),
                ScoreText = score,
            }
        );

        // Centres the three around the middle one, at -40, 0 and 40.
        SceneObject AddStar(int index, string drawing) =>
            Controls.Picture(
                stars,
                "Socket",
                drawing,
                new(new(.5f), new(40 * (index - 1), 0), new(44), new(.5f))
            );
    }

    /// <summary>
    /// Both clips have no length, so the slide itself is the blend between them: .35 seconds in and
    /// .25 out. The empty path means the panel itself. Away lifts it by 144, well beyond the 88
    /// that the pill reaches below the screen's edge.
    /// </summary>
    private static AnimatorController MakeSlide()
    {
        var controller = new AnimatorController("RewardPanel");
        var isOn = controller.Bool("IsOn");
        var layer = controller.Layer("Base Layer");
        var away = layer.State("Away", new Clip("Away", 0).Move("", (0, 0, 2 * Height, 0)));
        var shown = layer.State("Shown", new Clip("Shown", 0).Move("", (0, 0, 0, 0)));
        away.To(shown, isOn.IsOn).Blending(.35f);
        shown.To(away, isOn.IsOff).Blending(.25f);
        return controller;
    }
}
