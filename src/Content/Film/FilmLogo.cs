using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using static Saucepan.Content.Film.FilmMotion;
using static Saucepan.Content.Film.FilmTimes;

namespace Saucepan.Content.Film;

/// <summary>The logo drops onto the table where the pot stood, and bounces once.</summary>
internal sealed class FilmLogo
{
    private const float FallSeconds = .22f;

    private static readonly Vector2 Size = new Vector2(760, 540) * .84f / 760;

    private readonly Transform foot;

    public FilmLogo(SceneObject stage, Texture picture)
    {
        foot = new SceneObject("FilmLogo", stage).Transform;
        var sign = new SceneObject("Sign", foot.SceneObject);
        sign.Transform.LocalPosition = new(0, Size.Y / 2, 0);
        sign.Add(new SpriteRenderer { Texture = picture, Size = Size });
    }

    public void Pose(float time, float narrowness, Camera camera)
    {
        foot.SceneObject.SetActive(time > LogoLands - FallSeconds);
        var cheer = Arc(time, Bow - .3f, Bow + .1f);
        var height =
            .9f * Share(time, LogoLands, LogoLands - FallSeconds)
            + .05f * Arc(time, LogoLands + .1f, LogoLands + .4f)
            + .025f * cheer;
        var squash =
            time < LogoLands
                ? -.15f
                : .14f * Wobble(time, LogoLands, hertz: 2.6f, seconds: .22f)
                    + .05f * Wobble(time, Bow + .1f);
        // In a narrow picture the vegetables stand in front of it, and must not hide the name.
        foot.Position = new(0, height - .02f + .15f * narrowness, .02f);
        foot.Rotation = camera.Transform.Rotation;
        foot.LocalScale = Squashed(squash);
    }
}
