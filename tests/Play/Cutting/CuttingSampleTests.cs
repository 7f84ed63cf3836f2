using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Play.Cutting;

public sealed class CuttingSampleTests
{
    [Fact]
    public void The_line_shows_what_it_would_cut_and_toppings_are_cut_along()
    {
        using var game = new SingleScene("Samples/KnifeLine");
        var line = game.Find("KnifeSurface").Get<LineRenderer>()!;
        var progress = new List<float>();
        IEntity[] pieces = [];
        var events = game.Resolve<IEventSystem>();
        events.OnEvent<SliceProgressEvent>().Subscribe(e => progress.Add(e.Progress));
        events.OnEvent<SliceCompletedEvent>().Subscribe(e => pieces = e.Entities);
        var (toast, berry) = (game.Find("Toast").Middle(), game.Find("Blueberry").Middle());
        var start = toast - Vector3.UnitZ * 0.1f;

        game.Child.Hold(game.Child.PlaceOf(start));
        Assert.Equal(Color.White, ColorAt(start + Vector3.UnitX * 0.2f));
        Assert.Equal(new Color(1, 0, 0), ColorAt(Vector3.Lerp(start, berry, 1.3f)));
        Assert.Equal(new Color(0, 1, 0), ColorAt(toast + Vector3.UnitZ * 0.1f));
        game.Picture("line");
        game.Child.LetGo();
        game.Child.Wait(0.3);
        game.Child.Hold(game.Child.PlaceOf(start));
        Assert.True(line.Enabled, "A stroke is lost during the cut");
        game.Child.LetGo();
        game.Child.Wait(1);

        Assert.Equal([0, 1 / 3f, 2 / 3f, 1], progress);
        Assert.Equal(2, pieces.Length);
        foreach (var half in pieces.Select(static piece => piece.OwnObject()!))
        {
            var side = MathF.Sign(half.Middle().X - toast.X);
            Assert.Equal(["Cheese", "Sausage"], half.Children.Select(static child => child.Name));
            Assert.All(
                half.Children,
                child => Assert.Equal(side, MathF.Sign(child.Middle().X - toast.X))
            );
            half.Transform.Position += Vector3.UnitX * side * 0.02f;
        }
        game.Tick(2);
        game.Picture("parted");

        SliceUtilities.GlobalMinCutVolume = float.PositiveInfinity;
        game.Child.Hold(game.Child.PlaceOf(toast - Vector3.UnitX * 0.12f));
        Assert.Equal(new Color(1, 0, 0), ColorAt(toast + Vector3.UnitX * 0.09f));

        Color ColorAt(Vector3 end)
        {
            game.Child.Carry(game.Child.PlaceOf(end), 0.1);
            return line.EndColor;
        }
    }

    [Fact]
    public void A_combiner_takes_up_each_berry_once_and_none_while_it_is_off()
    {
        using var game = new SingleScene("Samples/Combining");
        var dough = game.Find("Dough");
        var toggle = dough.Get<StageToggle>()!;
        var (ball, berry) = (CornersOf("Dough"), CornersOf("Blueberry"));
        game.Picture("combined");
        Assert.Equal(ball + 5 * berry, dough.ShapeOrNull()!.Triangles.Length);

        toggle.IsOn = false;
        var spared = game.Make("Foods/Blueberry", new(0, 0.15f, 0));
        game.Child.Wait(0.5);
        Assert.True(spared.IsAlive());
        spared.Destroy();
        toggle.IsOn = true;
        game.Make("Foods/Blueberry", new(0, 0.15f, 0));
        game.Child.Wait(0.5);
        Assert.Equal(ball + 6 * berry, dough.ShapeOrNull()!.Triangles.Length);

        static int CornersOf(string food) => FoodCatalog.Get(food).Mesh.Triangles.Length;
    }
}
