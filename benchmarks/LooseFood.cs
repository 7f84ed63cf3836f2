/*
 * Measures the physics tick with 100 small boxes around a pot, in three states. Fill builds the
 * pot, the counter and the pieces in a host's persistent scene. The first host gives the awake
 * figure and then, once the pieces are left alone, the asleep one; the second drops them from
 * higher up, again and again. Each host is disposed before the next is made.
 */
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Bench;

/// <summary>A hundred pieces of food, of a few grams each: kept awake, asleep, and tumbling into a pot.</summary>
internal sealed class LooseFood
{
    private const int Count = 100;

    /// <summary>So long the fall takes, and the bouncing after it.</summary>
    private const int TumblingTicks = 30;

    [Figure("loose-awake", "ms", 5)]
    [Figure("loose-asleep", "ms", 0.5)]
    [Figure("vessel-tick", "ms", 7)]
    public void Measure()
    {
        using (var host = new GameHost())
        {
            var pieces = Fill(host, height: 0.02f);
            host.RunFor(3);
            Figures.Report(
                "loose-awake",
                Median.Milliseconds(
                    60,
                    () =>
                    {
                        // Woken before every tick, or pieces at rest would fall asleep and drop
                        // out of the figure.
                        foreach (var piece in pieces)
                            piece.Wake();
                        host.Tick();
                    }
                )
            );
            // Nobody wakes the pieces from here on, so they get five seconds to fall asleep.
            host.RunFor(5);
            Figures.Report("loose-asleep", Median.Milliseconds(100, () => host.Tick()));
        }
        using (var host = new GameHost())
        {
            var pieces = Fill(host, height: 0.3f);
            var places = pieces.ConvertAll(static piece => piece.Transform.WorldPose);
            Figures.Report(
                "vessel-tick",
                Median.Milliseconds(
                    TumblingTicks * 5,
                    () =>
                    {
                        // Puts the pieces back at their starting places every 30 frames. The 150
                        // measured ticks follow one another, so they hold five such returns,
                        // whatever frame they begin at.
                        if (host.World.Clock.Frame % TumblingTicks == 0)
                            for (var i = 0; i < Count; i++)
                                pieces[i].Transform.WorldPose = places[i];
                        host.Tick();
                    }
                )
            );
        }
    }

    /// <summary>Above a pot, one layer over the other.</summary>
    private static List<Body> Fill(GameHost host, float height)
    {
        var scene = host.World.Scenes.Persistent;
        var pot = new SceneObject("Pot");
        pot.Add(new Body { IsKinematic = true });
        foreach (var box in Pots.Pot.Hollow.Boxes())
            pot.Add(
                new BoxCollider
                {
                    Center = box.Center,
                    Rotation = box.Rotation,
                    Size = box.Size,
                }
            );
        scene.Add(pot);
        // The top lies at height 0: the centre at -0.02 plus half of 0.04.
        scene
            .Add("Counter")
            .Add(new BoxCollider { Center = new(0, -0.02f, 0), Size = new(4, 0.04f, 4) });
        // A fixed seed gives both hosts the same sizes.
        var chance = new Random(1);
        var pieces = new List<Body>();
        for (var i = 0; i < Count; i++)
        {
            var size = 0.015f + 0.015f * chance.NextSingle();
            var piece = new SceneObject("Piece");
            // Sixteen pieces a layer, four by four. Piece 21 is in column 1, row 1 of layer 1, so
            // it sits at -0.0175, height + 0.035, -0.0175. The integer divisions must come before
            // the multiplication. The step of 0.035 is more than the largest size, just under
            // 0.03, so pieces start apart.
            piece.Transform.Position = new(
                (i % 4 - 1.5f) * 0.035f,
                height + i / 16 * 0.035f,
                (i / 4 % 4 - 1.5f) * 0.035f
            );
            piece.Add(new BoxCollider { Size = new(size, size * 0.8f, size * 0.7f) });
            // From about 0.003 for the smallest size to 0.024 for the largest.
            pieces.Add(piece.Add(new Body { Mass = 900 * size * size * size }));
            scene.Add(piece);
        }
        return pieces;
    }
}
