/*
 * Registers the opening film under one path for each language and puts its parts together. Both
 * clips share length, sound and scene and differ only in the logo's drawing. A clip gets one
 * function that prepares the material and returns the sound, and another that builds the stage and
 * returns the action which poses it for a given time. That action drives set, pot, vegetables,
 * effects and logo from the same time and narrowness.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Tav.Starter2.Core;

namespace Saucepan.Content.Film;

/// <summary>A pot hops in, vegetables leap into it, its lid rattles and pops, and it comes down as the logo.</summary>
internal static class OpeningFilm
{
    public const string English = "Films/English";
    public const string Chinese = "Films/Chinese";

    public static void Register(Resources resources)
    {
        resources.Register(English, () => Clip("logo"));
        resources.Register(Chinese, () => Clip("logo-chinese"));
    }

    /// <summary>Makes what the film needs in every language; on any thread.</summary>
    public static void Prepare() =>
        Parallel.Invoke(
            () => _ = FilmSound.Track.Value,
            FilmVegetables.Prepare,
            FilmSet.Prepare,
            FilmPotModel.Pot.Prepare,
            FilmEffects.Prepare
        );

    private static VideoClip Clip(string logo) =>
        new(
            FilmTimes.End,
            () =>
            {
                // The picture is asked for here only to have the drawing work done before Build,
                // which asks for the same drawing at the same size through LogoPicture.
                Parallel.Invoke(Prepare, () => LogoPicture(logo));
                return FilmSound.Track.Value;
            },
            (stage, camera) => Build(stage, camera, logo)
        );

    private static Texture LogoPicture(string logo) => Drawings.Get(logo).At(1330, 945, 1);

    private static Action<float> Build(SceneObject stage, Camera camera, string logoDrawing)
    {
        var set = new FilmSet(stage, camera);
        var pot = new FilmPot(stage);
        var vegetables = new FilmVegetables(stage);
        var effects = new FilmEffects(stage);
        var logo = new FilmLogo(stage, LogoPicture(logoDrawing));
        return time =>
        {
            // The set goes first, as it moves the camera that the logo is given below; in another
            // order the logo would get the camera of the previous pose.
            set.Pose(time);
            pot.Pose(time, set.Narrowness);
            vegetables.Pose(time, set.Narrowness);
            effects.Pose(time);
            logo.Pose(time, set.Narrowness, camera);
        };
    }
}
