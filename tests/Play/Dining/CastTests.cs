using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;

namespace Saucepan.Play.Dining;

public sealed class CastTests
{
    [Fact]
    [Figure("cast-draw-calls", "all five", Measure.DrawCalls, atMost: 20)]
    [Figure("cast-triangles", "all five", Measure.Triangles, atMost: 125_000)]
    [Figure("cast-tick-bytes", "all five", Measure.Bytes, atMost: 0)]
    public void Everyone_shows_side_by_side_and_from_as_near_as_at_the_menu()
    {
        using var play = new SingleScene("Samples/Cast");
        play.Stretch("all five", () => play.Child.Wait(0.5));
        play.Picture("cast");

        var camera = play.World.Picture.Cameras[0].Transform;
        foreach (var model in Cast.Everyone)
        {
            var character = play.Find(model.Name);
            camera.Position = character.Transform.Position + new Vector3(0, 1.02f, 2.4f);
            play.Tick(2);
            Assert.True(character.Get<JointedRenderer>()!.IsVisible.Value, model.Name);
            play.Picture(model.Name);
        }
    }

    [Fact]
    public void Eyes_that_melt_into_a_smile_get_flat_and_dont_shrink_to_dots()
    {
        using var play = new SingleScene("Samples/Cast");
        var faces = new AnimatorController("Faces");
        var layer = faces.Layer("Base Layer");
        var open = layer.State("Open", new Clip("Open", .1f));
        open.To(layer.State("Smiling", new Clip("Smile", 0).Pose(p => p.Beam(1)))).Blending(.3f);
        var everyone = Cast.Everyone.Select(model => play.Find(model.Name)).ToArray();
        foreach (var character in everyone)
            character.Get<Animator>()!.Controller = faces;

        for (var tick = 0; tick < 15; tick++)
        {
            play.Tick();
            play.Picture($"smile-{tick:00}");
            Assert.All(
                everyone,
                character =>
                    Assert.Equal(1, character.FindDeep("LeftEye")!.Transform.LocalScale.X, .01f)
            );
        }
        Assert.InRange(everyone[0].FindDeep("LeftEye")!.Transform.LocalScale.Y, 0, .01f);
    }

    [Fact]
    [Figure("meal-for-two-draw-calls", "meal", Measure.DrawCalls, atMost: 50)]
    [Figure("meal-for-two-triangles", "meal", Measure.Triangles, atMost: 130_000)]
    public void Two_guests_sit_through_a_meal()
    {
        using var play = new SingleScene("Samples/Guests");
        for (var moment = 1; moment <= 9; moment++)
        {
            play.Stretch("meal", () => play.Child.Wait(2.2));
            play.Picture($"meal-{moment}");
        }
    }
}
