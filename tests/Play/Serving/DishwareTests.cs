using System.Diagnostics;
using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Play.Condiments;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Serving;

/// <summary>What stains dishware, and the garnish on it.</summary>
public sealed class DishwareTests
{
    private static readonly Color Red = new(1, 0, 0),
        Blue = new(0, 0, 1);

    [Fact]
    public void A_stain_reaches_just_under_its_radius_and_blends_into_an_older_one()
    {
        var mesh = new Mesh { Vertices = [new(.0199f, 0, 0), new(0, .02f, 0)] };
        Stains.Dab(mesh, Vector3.Zero, .02f, Red);
        Assert.Equal([new(1, 0, 0, 0), Stains.Clean], mesh.Paint);
        Stains.Dab(mesh, Vector3.Zero, .02f, Blue);
        Assert.Equal([new(.5f, 0, .5f, 0), Stains.Clean], mesh.Paint);
    }

    [Fact]
    public void Sauce_stains_where_it_hits_once_a_second_until_the_child_goes_back()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Pasta");
        play.Press("NextButton");
        play.Press("NextButton");
        play.Child.Wait(1);
        var mesh = play.Dishware().MeshRenderer!.SharedMesh!;
        play.Season("Salt", play.OnDish(), 1);
        Assert.Empty(Stained());

        play.TakeOut("Ketchup", play.OnDish(-7));
        play.Child.WaitUntil(() => Stained().Any(), "the first stain", 2);
        play.Child.Carry(play.OnDish(7), .3);
        play.Child.Wait(.3);
        Assert.All(Stained(), vertex => Assert.InRange(vertex.X, -.095f, -.03f));
        play.Child.Wait(.6);
        play.Child.LetGo();
        Assert.Contains(Stained(), vertex => vertex.X > .05f);
        Assert.Contains(Color.Hex("D8231A").WithAlpha(0), mesh.Paint);
        play.Press("Back");
        Assert.Empty(Stained());

        IEnumerable<Vector3> Stained() => mesh.Vertices.Where((_, i) => mesh.Paint[i].A == 0);
    }

    [Fact]
    public void A_rising_drink_spatters()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Pizza");
        var mesh = play.Dishware().MeshRenderer!.SharedMesh!;
        var glass = new SceneObject("Drink");
        var level = glass.Add(new LiquidComponent { Percent = { Value = .5f } }).Percent;
        glass.Add(new ColorComponent { BlenderColor = { Value = Blue } });
        glass.Add<EntityBehaviour>();
        play.Resolve<TemplateFactory>().Inject(glass);
        glass.SetParent(play.Dishware().SceneObject);
        level.Value = .2f;
        Assert.DoesNotContain(mesh.Paint, color => color.B > .5f);
        level.Value = .3f;
        Assert.Contains(Blue.WithAlpha(0), mesh.Paint);
    }

    [Fact]
    [Figure("stain", "ms", atMost: .5)]
    public void A_bite_changes_nothing_but_the_paint()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.CookAndServe("Pizza");
        var mesh = play.Dishware().MeshRenderer!.SharedMesh!;
        var (shape, paint) = (mesh.Version, mesh.PaintVersion);
        var portion = play.Portions()[0];
        const int bites = 8;
        var began = Stopwatch.GetTimestamp();
        for (var bite = 0; bite < bites; bite++)
            play.TellBite(portion);
        Figures.Report("stain", Stopwatch.GetElapsedTime(began).TotalMilliseconds / bites);
        play.Picture("eight-bites");
        Assert.Equal(shape, mesh.Version);
        Assert.NotEqual(paint, mesh.PaintVersion);
    }

    [Theory]
    [InlineData(DevicePerformance.Low)]
    [InlineData(DevicePerformance.High)]
    public void The_parsley_pops_up_when_the_plate_can_be_seen_at_the_table(DevicePerformance tier)
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(tier) });
        play.ComeIn();
        play.OrderAndSkipToTrays("Wok");
        play.LayOnDishware(["Tomato"]);
        play.ServeUntilFoodReady();
        var parsley = play.Find("WokPlate/Garnish").Transform;
        Assert.InRange(parsley.LocalScale.Y, 0, .01f);
        var cover = play.Resolve<SceneLoadingSystem>().CanvasRoot;
        play.Child.WaitUntil(() => parsley.LocalScale.Y > 1.2f && cover.Alpha < .1f, "the pop", 3);
        play.Child.Wait(1);
        Assert.Equal(Vector3.One, parsley.LocalScale);
    }
}
