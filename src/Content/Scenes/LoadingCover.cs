/*
 * Draws a pan with a tipping lid and sets up the loading screen around it. Author gives the loader
 * its default scenes, its fade times and a cover made by Make, then hides it. MakePan gives the
 * still pan, which the starter also uses, and MakeSimmeringPan adds the looping animation to it.
 * SimmersInStep sets the animation's position from the world clock, so that pans on the screen
 * together move as one.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.Content.Scenes;

/// <summary>What the child sees while scenes change: a pan that simmers, so that nobody thinks the game has stopped.</summary>
internal static class LoadingCover
{
    /// <summary>After everything has arrived.</summary>
    public const float StaySeconds = .5f;

    private const float FadeSeconds = .6f;

    private const string Simmer = nameof(Simmer);
    private const float SimmerSeconds = 1.1f;

    private static readonly AnimatorController Simmering = MakeController();

    public static void Author(SceneLoadingSystem loader)
    {
        loader.DefaultSetup = SceneSets.Default;
        // Short: it also comes after the cleaning, when the next guests are at the door already.
        (loader.FadeTime, loader.FadeDelay) = (FadeSeconds, StaySeconds);
        loader.CanvasRoot = Make(loader.SceneObject);
        // Comes after CanvasRoot is set, so that the cover just made is what gets hidden.
        loader.SetLoadingScreenActive(false);
    }

    /// <summary>
    /// Clips find the parts by the names "Pot" and "Lid"; rename one here and its tracks in
    /// MakeController must follow.
    /// </summary>
    public static SceneObject MakePan(SceneObject cover)
    {
        var pan = Controls.Element(cover, "Pan", new(new(0.5f), Vector2.Zero, new(450, 330)));
        Show(pan, "Pot", new(new(0.5f, 0), new(45, 0), new(450, 220)), "pot");
        // The lid tips about its left edge.
        Show(pan, "Lid", new(new(0.5f, 0), new(-170, 192), new(332, 160), new(.05f, .1f)), "lid");
        return pan;
    }

    public static SceneObject MakeSimmeringPan(SceneObject cover)
    {
        var pan = MakePan(cover);
        pan.Add(new Animator { Controller = Simmering });
        pan.Add<SimmersInStep>();
        return pan;
    }

    private static CanvasGroup Make(SceneObject parent)
    {
        var cover = Controls.Element(parent, "LoadingCover", new());
        cover.Add(new Canvas { Layer = ScreenLayer.Loading, CoversInput = true });
        Show(cover, "Wall", RectTransform.Filling(), "backdrop");
        MakeSimmeringPan(cover);
        return cover.Add(new CanvasGroup { Alpha = 0 });
    }

    private static SceneObject Show(
        SceneObject parent,
        string name,
        RectTransform rect,
        string drawing
    )
    {
        var element = Controls.Element(parent, name, rect);
        element.Add(new Image { Artwork = Drawings.Get(drawing) });
        return element;
    }

    /// <summary>
    /// The lid jumps to 13 degrees at .2 s, gives a smaller hop of 5 at .55 s and lies still from
    /// .7 s to the loop's end at 1.1 s. The pot squashes and stretches slightly, and is back at its
    /// plain size by .5 s. First and last keys are equal, so the loop has no jump.
    /// </summary>
    private static AnimatorController MakeController()
    {
        var simmer = new Clip(Simmer, SimmerSeconds, loops: true)
            .Turn(
                "Lid",
                (0, 0, 0, 0),
                (.2f, 0, 0, 13),
                (.42f, 0, 0, 0),
                (.55f, 0, 0, 5),
                (.7f, 0, 0, 0)
            )
            .Move(
                "Lid",
                (0, 0, 0, 0),
                (.2f, 0, 14, 0),
                (.42f, 0, 0, 0),
                (.55f, 0, 5, 0),
                (.7f, 0, 0, 0)
            )
            .Scale(
                "Pot",
                (0, 1, 1, 1),
                (.1f, 1.03f, .96f, 1),
                (.3f, .985f, 1.02f, 1),
                (.5f, 1, 1, 1)
            );
        var controller = new AnimatorController("Simmering pan");
        controller.Layer("Base Layer").State(Simmer, simmer);
        return controller;
    }

    /// <summary>One pan fades in over another, and would show two lids.</summary>
    private sealed class SimmersInStep : Behaviour, IUpdated
    {
        private static readonly int State = Animator.Hash(Simmer);

        /// <summary>
        /// Overrides the animator's own progress at every update with a fraction of the loop: at
        /// 2.75 s, 2.75 / 1.1 is 2.5, the remainder is .5, and the clip stands at .55 s. The
        /// remainder is taken before the cast to float, so the number is small by then.
        /// </summary>
        public void OnUpdate() =>
            Get<Animator>()!.Play(State, 0, (float)(World.Clock.Seconds / SimmerSeconds % 1));
    }
}
