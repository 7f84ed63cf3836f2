/*
 * Sets up a small kitchen for the physics tests: a GameHost, a fixed top and methods that add
 * boxes, loose pieces and pots. Things are put together and placed before they join the scene, so
 * physics meets them complete and in the right place. Time passes only through Tick and RunFor,
 * and whoever creates a Counter has to dispose of it.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;

namespace Saucepan.Engine.Tests.Physics;

/// <summary>A counter top at height 0 and what can be put on it.</summary>
public sealed class Counter : IDisposable
{
    private readonly GameHost host = new();

    public Counter()
    {
        Scene = host.World.Scenes.Persistent;
        // 0.04 thick with its center at -0.02, so the surface is at 0. It is the scene's first
        // root, which a test relies on to find it.
        Box("Top", new(0, -0.02f, 0), new(4, 0.04f, 4));
    }

    public Scene Scene { get; }

    public PhysicsWorld Physics => host.World.Physics;

    public void Tick(int times = 1) => host.Tick(times);

    public void RunFor(double seconds) => host.RunFor(seconds);

    public BoxCollider Box(string name, Vector3 at, Vector3 size, SceneObject? parent = null)
    {
        var thing = new SceneObject(name);
        var box = thing.Add(new BoxCollider { Size = size });
        thing.Transform.Position = at;
        if (parent == null)
            Scene.Add(thing);
        else
            thing.SetParent(parent);
        return box;
    }

    /// <summary>
    /// The height is 0.8 of the size, so a piece of 0.03 lies with its center at 0.012. The three
    /// edges differ, which makes it tumble like food and not like a die.
    /// </summary>
    public Body Piece(Vector3 at, float size = 0.03f, float mass = 0.02f)
    {
        var thing = new SceneObject("Piece");
        thing.Add(new BoxCollider { Size = new(size, size * 0.8f, size * 0.7f) });
        var body = thing.Add(new Body { Mass = mass });
        thing.Transform.Position = at;
        Scene.Add(thing);
        return body;
    }

    /// <summary>5 mm of steel all around, 24 cm wide and 14 cm high.</summary>
    public SceneObject Pot(Vector3 at)
    {
        const float radius = 0.12f;
        const float wall = 0.005f;
        const float height = 0.14f;
        var pot = new SceneObject("Pot");
        // Kinematic, so it goes where its transform is set and food can't push it away.
        pot.Add(new Body { IsKinematic = true, Mass = 1 });
        for (var i = 0; i < 16; i++)
        {
            var turn = Turn.Euler(0, i * 22.5f, 0);
            var side = new Vector3(0, wall + height / 2, radius + wall / 2);
            pot.Add(
                new BoxCollider
                {
                    Center = Vector3.Transform(side, turn),
                    Rotation = turn,
                    Size = new(2 * (radius + wall) * MathF.Tan(MathF.PI / 16), height, wall),
                }
            );
        }
        pot.Add(
            new BoxCollider
            {
                Center = new(0, wall / 2, 0),
                Size = new(2 * (radius + wall), wall, 2 * (radius + wall)),
            }
        );
        pot.Transform.Position = at;
        return Scene.Add(pot);
    }

    public static bool IsInside(SceneObject pot, Body piece)
    {
        // Measured in the pot's own space, so it also holds for a moved or tilted pot. The limits
        // are the rim at 0.005 + 0.14 and the outer radius.
        var at = pot.Transform.InverseTransformPoint(piece.CenterOfMass);
        return at.Y is > 0 and < 0.145f && new Vector2(at.X, at.Z).Length() < 0.125f;
    }

    public void Dispose() => host.Dispose();
}
