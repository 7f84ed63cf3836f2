using Saucepan.Engine.Drawing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Play.Flow;

public sealed class ResizingTests
{
    [Fact]
    public void The_logo_stays_in_the_middle_and_the_lens_follows_the_window()
    {
        using var play = new Playthrough();
        play.Child.WaitUntil(() => play.CanTouch("TitleScreen/Start"), "the title", 60);
        play.Resize(WindowSize.Wide);
        play.Picture("title");
        var logo = play.Find("TitleScreen/Logo").Transform.Position;
        Assert.Equal(play.World.Screen.Width / 2, logo.X, tolerance: 1);

        play.ComeIn();
        var camera = play.Resolve<CameraEntities>().Entities.First().GetComponent<Camera>()!;
        foreach (var (width, degrees) in new[] { (960, 40), (1280, 35), (1010, 40), (1080, 35) })
        {
            play.Resize(new(width, 720));
            Assert.Equal(degrees, camera.FieldOfView);
        }
    }
}
