/*
 * Puts together the opening: a cover with wall, pan and two logos, and a starter object that holds
 * the player, the film and the systems that run them. The cover is made first, because the player
 * needs its logo faders and the film's curtain needs its wall. TavStarter gets the player and the
 * wall's fader, while StarterPan watches the logos, the wall and the film to decide how visible
 * the pan is. A tap anywhere on the cover's button skips the player.
 */
using Saucepan.Content.Film;
using Saucepan.Content.Models;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ui;
using Tav.Starter2;
using Tav.Starter2.Core;

namespace Saucepan.Content.Scenes;

/// <summary>The first thing on the screen: the film, or else the logo, and a warm wall, which stays until the game lies ready beneath.</summary>
internal static class StarterScene
{
    public static readonly SceneDefinition Definition = new("TavStarter", Build);

    private static void Build(Scene scene)
    {
        var starter = scene.Add("Starter");
        var cover = scene.Add("Cover");
        cover.Add(new RectTransform());
        // Shares the loading cover's layer but has order 1, so it lies above that cover and
        // reveals it when the wall fades.
        cover.Add(
            new Canvas
            {
                Layer = ScreenLayer.Loading,
                Order = 1,
                CoversInput = true,
                FillsWindow = true,
            }
        );
        var background = Fader(cover, "Background", RectTransform.Filling(), "backdrop");
        background.image.Crops = true;
        // Made by the same method as the loading cover's pan, so size and place agree and the
        // change from one to the other does not show. It starts unseen; StarterPan sets the alpha.
        var pan = LoadingCover.MakePan(cover).Add(new CanvasGroup { Alpha = 0 });
        var player = starter.Add(
            new TavStarterPlayer
            {
                logo = starter.Add(
                    new TavStarterLogo
                    {
                        faderEnglish = Logo(cover, "Logo", "logo"),
                        faderChinese = Logo(cover, "ChineseLogo", "logo-chinese"),
                    }
                ),
                video = Video(starter, background.image),
            }
        );
        cover.Add<Button>().Clicked.Subscribe(_ => player.Skip());
        starter.Add(
            new TavStarter
            {
                audioListener = starter.Add<AudioListener>(),
                player = player,
                backgroundFader = background,
            }
        );
        // StarterPan works from these alphas. Once the logo is leaving, a logo at .25 gives the
        // pan 1 - 2 * .25 = .5. With the logo gone and the wall down to .1, the pan is held at 4 *
        // .1 = .4, so it stays full until the wall is below a quarter.
        starter.Add(
            new StarterPan
            {
                Logos = [player.logo.faderEnglish.image, player.logo.faderChinese.image],
                Wall = background.image,
                Pan = pan,
                Film = player.video.videoPlayer,
            }
        );
    }

    /// <summary>
    /// Both languages use the same centred frame, so either drawing can stand in for the other
    /// without a shift.
    /// </summary>
    private static TavStarterFader Logo(SceneObject cover, string name, string drawing) =>
        Fader(cover, name, new(new(0.5f), Vector2.Zero, new(760, 540)), drawing);

    private static TavStarterFader Fader(
        SceneObject parent,
        string name,
        RectTransform rect,
        string drawing
    )
    {
        var element = Controls.Element(parent, name, rect);
        return element.Add(
            new TavStarterFader
            {
                image = element.Add(new Image { Artwork = Drawings.Get(drawing) }),
            }
        );
    }

    /// <summary>
    /// The player, its sound source and the curtain share one object. The film's camera is a child
    /// of it, and the curtain gets the wall from the cover so that the two can be matched.
    /// </summary>
    private static TavStarterVideo Video(SceneObject starter, Image wall)
    {
        var screen = new SceneObject("Video", starter);
        screen.Add<AudioSource>();
        var player = screen.Add(new VideoPlayer());
        screen.Add(new FilmCurtain { Player = player, Wall = wall });
        // In a tall window the film is a band, and this lies above and below it.
        var ground = Color.Hex(Palette.Wall);
        // Order -2 puts this camera before the film's at -1. With a culling mask of 0 it draws no
        // objects, just its background, in the same colour as the film camera's, so no seam shows
        // between them.
        new SceneObject("Surround", starter).Add(
            new Camera
            {
                Order = -2,
                CullingMask = 0,
                Background = ground,
                FillsWindow = true,
            }
        );
        return screen.Add(
            new TavStarterVideo
            {
                videoCamera = new SceneObject("Camera", screen).Add(
                    new Camera
                    {
                        Order = -1,
                        Background = ground,
                        FillsWindow = true,
                    }
                ),
                videoPlayer = player,
                videoClipEnglish = OpeningFilm.English,
                videoClipChinese = OpeningFilm.Chinese,
            }
        );
    }
}
