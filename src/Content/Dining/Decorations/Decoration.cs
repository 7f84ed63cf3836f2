/*
 * Turns a description of one table decoration into the picture it is sold by and the scene objects
 * that stand on the table. The constructor sets up the model, and for a candle a separate flame
 * piece. Prepare readies the mesh ahead of time, and Make then builds a new object tree from the
 * same model at each call. The kind decides shadow, shading, viewing angle and whether there is a
 * touch area. Animation clips find their targets by the names "Model" and "Flame", so these must
 * match the names given to the parts.
 */
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Dining.Decorations;

/// <summary>Something to lay the table with. Its model has the size that it has on the table.</summary>
internal sealed class Decoration : IMakeable
{
    /// <summary>
    /// Shared by all decorations, so a change to either controller shows on every one that uses it.
    /// </summary>
    private static readonly AnimatorController Pops = MakeMovements(flickers: false),
        PopsAndFlickers = MakeMovements(flickers: true);

    private readonly Prop model;

    /// <param name="flame">A candle's flames, and the height at which they burn.</param>
    public Decoration(
        DecorationItemType kind,
        string name,
        int level,
        int price,
        Func<Part> shape,
        (Func<Part> Shape, float Height)? flame = null
    )
    {
        (Kind, Name, Level, Price) = (kind, name, level, price);
        // StandsInFront and IsFlat read Kind, so the assignment above has to come first; before
        // it, Kind would still be the enum's default.
        model = new("Model", shape)
        {
            CastsShadow = StandsInFront,
            Shade = IsFlat ? 0 : .5f,
            Pieces = flame is { } fire
                ?
                [
                    new("Flame", fire.Shape)
                    {
                        // Puts the flame's own origin at the wick, so that Flicker stretches it
                        // from there and not from the candle's foot.
                        At = new(0, fire.Height, 0),
                        Surface = Surface.Distance,
                        CastsShadow = false,
                        Shade = 0,
                    },
                ]
                : [],
        };
        // The picture is drawn from a single mesh, so a flame has to be joined to its candle here.
        // Without a flame the model itself will do.
        var pictured = flame is { } lit
            ? new("Picture", () => Part.Join(shape(), lit.Shape().At(0, lit.Height, 0)))
            {
                Shade = .3f,
            }
            : model;
        Picture = MeshDrawing.Of(() => pictured.Mesh!, BestSide);
    }

    public DecorationItemType Kind { get; }
    public string Name { get; }
    public int Level { get; }
    public int Price { get; }
    public Artwork Picture { get; }

    /// <summary>0: it doesn't steam.</summary>
    public float SteamHeight { get; init; }

    /// <summary>
    /// Flat things lie without shade or touch area, and their picture shows them from straight
    /// above.
    /// </summary>
    private bool IsFlat => Kind is DecorationItemType.Cloth or DecorationItemType.Plate;

    /// <summary>The others' shadows would hardly be seen, and each costs a draw call.</summary>
    private bool StandsInFront =>
        Kind is DecorationItemType.Drink or DecorationItemType.Napkin or DecorationItemType.Snack;

    /// <summary>
    /// In the product the right factor acts first: cutlery is tipped by 80 degrees, almost to a
    /// view from above, then rolled by 50 so that it lies aslant in the picture.
    /// </summary>
    private Quaternion BestSide =>
        Kind switch
        {
            DecorationItemType.Cloth or DecorationItemType.Plate => Turn.Euler(90, 0, 0),
            DecorationItemType.Cutlery => Turn.Euler(0, 0, 50) * Turn.Euler(80, 0, 0),
            DecorationItemType.Side => Turn.Euler(32, 0, 0),
            _ => Turn.Euler(14, 0, 0),
        };

    /// <summary>
    /// The catalogue calls this for many decorations in parallel, so it should change nothing but
    /// this decoration's own model.
    /// </summary>
    public void Prepare()
    {
        model.Prepare();
        // It has few triangles as it is, and a coarser twin would merge the thin layers of a pattern.
        model.Mesh!.Coarse = null;
    }

    public SceneObject Make()
    {
        var decoration = new SceneObject(Name);
        var shown = model.Make();
        // Below the touch area the model follows whatever is done to that area, while the pop
        // scales the model alone.
        shown.SetParent(IsFlat ? decoration : AddTouchArea(decoration), keepWorldPose: false);
        if (SteamHeight > 0)
            AddSteam(shown);
        // Under a parent enlarged by ScaleFactor this comes back to 1. It belongs on the root,
        // because the pop clip overwrites the scale of "Model".
        decoration.Transform.LocalScale = new(1 / DecorationUtilities.ScaleFactor);
        decoration.Add(
            new Animator { Controller = model.Pieces.Count > 0 ? PopsAndFlickers : Pops }
        );
        decoration.Add<DecorationObjectComponent>();
        decoration.Add<EntityBehaviour>();
        return decoration;
    }

    /// <summary>On a layer that fingers pass while a dish is served: then they are after the portions.</summary>
    private SceneObject AddTouchArea(SceneObject decoration)
    {
        var area = new SceneObject("TouchArea", decoration) { Layer = Layers.Find("Hotspot") };
        // The mesh's bounds fit unchanged, since area and model share one origin.
        var box = model.Mesh!.Bounds;
        area.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = box.Center,
                Size = box.Size,
            }
        );
        area.Add(new TouchAnswer { Sound = TouchSounds.Clink, Squash = .3f });
        return area;
    }

    private void AddSteam(SceneObject shown)
    {
        var steam = new SceneObject("Steam", shown);
        steam.Transform.LocalPosition = new(0, SteamHeight, 0);
        // Particles start with hardly any speed; the negative gravity is what makes them rise.
        steam.Add(
            new ParticleSystem
            {
                EmissionRate = 5,
                EmissionShape = { Kind = EmissionKind.Ball, Radius = .012f },
                StartLifetime = (1.2f, 1.6f),
                StartSpeed = (0, .012f),
                StartSize = (.025f, .04f),
                SizeOverLifetime = [.5f, 1, 1.4f, 1.7f],
                Gravity = -.11f,
                StartColor = Color.White.WithAlpha(.85f),
                ColorOverLifetime = Gradient.FadeOut(Color.White),
            }
        );
    }

    /// <summary>It pops up whenever it is switched on.</summary>
    private static AnimatorController MakeMovements(bool flickers)
    {
        var controller = new AnimatorController("Decoration");
        // Each key is a time, then x, y and z. At .14 seconds the model is stretched to 1.4 of its
        // height, at .28 squashed to .88, and the last key must be 1, 1, 1 to leave it at its true
        // size.
        controller
            .Layer("Base Layer")
            .State(
                "Popping",
                new Clip("Pop", .45f).Scale(
                    "Model",
                    (0, .3f, .3f, .3f),
                    (.14f, 1.1f, 1.4f, 1.1f),
                    (.28f, 1.06f, .88f, 1.06f),
                    (.45f, 1, 1, 1)
                )
            );
        // A layer of its own lets the flame loop on while the pop plays just once.
        if (flickers)
            controller
                .Layer("Flame")
                .State("Burning", new Clip("Flicker", 2.3f, loops: true).Pose(Flicker));
        return controller;
    }

    private static void Flicker(Poser pose)
    {
        // Swings of 7 and 12 are added so that the flame doesn't pulse evenly. Only its height
        // changes.
        pose.Scale(
            "Flame",
            1,
            1 + .14f * Rhythm.Swing(pose.Share, 7) + .1f * Rhythm.Swing(pose.Share, 12),
            1
        );
        pose.Move("Flame", .0012f * Rhythm.Swing(pose.Share, 5), 0, 0);
    }
}
