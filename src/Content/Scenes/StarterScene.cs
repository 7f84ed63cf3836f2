using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Starter2;
using Tav.Starter2.Core;

namespace Saucepan.Content.Scenes;

/// <summary>The first thing on the screen: the logo on a warm wall, which stays until the game lies ready beneath.</summary>
internal static class StarterScene
{
    public static readonly SceneDefinition Definition = new("TavStarter", Build);

    private static void Build(Scene scene)
    {
        var starter = scene.Add("Starter");
        var cover = scene.Add("Cover");
        cover.Add(new RectTransform());
        cover.Add(
            new Canvas
            {
                Layer = ScreenLayer.Loading,
                Order = 1,
                CoversInput = true,
            }
        );
        var background = Fader(cover, "Background", RectTransform.Filling(), "backdrop");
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
                video = Video(starter),
            }
        );
        starter.Add(new TavStarter { player = player, backgroundFader = background });
        starter.Add(
            new StarterPan
            {
                Logos = [player.logo.faderEnglish.image, player.logo.faderChinese.image],
                Wall = background.image,
                Pan = pan,
            }
        );
    }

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

    /// <summary>The makers have no film yet; a build that gets one names it here.</summary>
    private static TavStarterVideo Video(SceneObject starter)
    {
        var screen = new SceneObject("Video", starter);
        return screen.Add(
            new TavStarterVideo
            {
                videoCamera = screen.Add(
                    new Camera { CullingMask = 0, Background = Color.Hex("FFEACB") }
                ),
                videoPlayer = screen.Add(new VideoPlayer()),
            }
        );
    }
}
