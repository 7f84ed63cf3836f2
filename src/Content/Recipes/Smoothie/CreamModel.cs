using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>
/// Whipped cream: a ridged rope wound up to a peak. With "Percent" it screws itself up out of the drink, so that a little
/// is the peak alone, drawn wide.
/// </summary>
internal static class CreamModel
{
    /// <summary>What one spray adds; the fourth makes it whole.</summary>
    public const float Spray = .25f;

    /// <summary>The parameter for an amount below which it doesn't unwind.</summary>
    public const string Kept = "Kept";

    private const float Height = .112f,
        Radius = .059f,
        Turns = 4.6f;

    /// <summary>The share of the height that the first spray brings.</summary>
    private const float Dollop = .5f;

    private static readonly RingBones Rings = new(0, Height, 24);
    private static readonly Lazy<Mesh> Swirl = new(() => Rings.MakeMesh("Cream", MakeSwirl()));
    private static readonly AnimatorController Controller = MakeController();

    public static void Prepare() => _ = Swirl.Value;

    public static CreamComponent AddTo(SceneObject parent, LiquidComponent drink)
    {
        var cream = new SceneObject("Cream", parent) { Layer = LayerUtilities.KitchenLayer };
        Rings
            .AddTo(cream, Swirl.Value, Surfaces.Of(parent.World, Surface.Clay))
            .Values.Set(ShaderValue.Emission, .12f);
        cream.Add(new Body { IsKinematic = true });
        // For sauce, which is seen to fall until it meets this: so it lies within even the smallest dollop. Sticks drop
        // before and behind it.
        cream.Add(new BoxCollider { Center = new(0, .01f, .002f), Size = new(.09f, .02f, .04f) });
        cream.Add(new Animator { Controller = Controller });
        cream.Add<EntityBehaviour>();
        return cream.Add(new CreamComponent { Liquid = drink });
    }

    private static AnimatorController MakeController()
    {
        var controller = new AnimatorController("Cream");
        controller.Float("Percent");
        controller.Float(Kept);
        controller.Layer("Base Layer").State("Amount", new Clip("Amount", 1).Pose(PoseAmount));
        return controller;
    }

    private static void PoseAmount(Poser poser)
    {
        var amount = MathF.Max(poser["Percent"], poser[Kept]);
        var first = Shape.Share(amount / Spray);
        var further = Shape.Share((amount - Spray) / (1 - Spray));
        var hidden = MathF.Min(1 - Dollop * first - (1 - Dollop) * further, .98f);
        var width = MathF.Sqrt(first) * (.9f + .1f * further) / Outline(hidden);
        // There and back three times with each spray that has no room.
        var wobble = amount > 1 ? .016f * float.SinPi(6 * amount / Spray) : 0;
        for (var i = 0; i < Rings.Names.Length; i++)
        {
            var share = Rings.HeightOf(i) / Height;
            var above = MathF.Max(share - hidden, 0);
            var scale = MathF.Max(width * MathF.Min(1, Outline(hidden) / Outline(share)), .001f);
            poser.Move(Rings.Names[i], wobble * above * above, (above - share) * Height, 0);
            poser.Turn(Rings.Names[i], 0, hidden * Turns * 180, 0);
            poser.Scale(Rings.Names[i], scale, 1, scale);
        }
    }

    /// <summary>The width at a share of the height, as a share of the foot's.</summary>
    private static float Outline(float share) =>
        MathF.Max(MathF.Pow(1 - Shape.Share(share), .68f), .001f);

    private static Part MakeSwirl()
    {
        const int across = 16,
            perTurn = 26;
        var skin = new Skin();
        skin.Grid(
            across + 1,
            (int)((Turns + 1) * perTurn) + 2,
            static (row, column) =>
            {
                const float step = .004f;
                var (round, along) = ((float)row / across, (float)column / perTurn - 1);
                var normal = Vector3.Cross(
                    Point(round, along + step) - Point(round, along - step),
                    Point(round + step, along) - Point(round - step, along)
                );
                return (
                    Point(round, along),
                    normal.LengthSquared() > 1e-20f ? Vector3.Normalize(normal) : Vector3.UnitY
                );
            }
        );
        return skin.ToPart(Field.Lathe(0, new(0, 0), new(Radius / 2, 0), new(0, Height)))
            .Painted(static p =>
                new Paint("EBD5B4", .3f).To(
                    new("FFFDF6", .35f),
                    1.6f * MathF.Abs(float.SinPi(p.Y / Height * Turns - Shape.Angle(p) / MathF.Tau))
                )
            );

        // Round the rope's outer side from 0 to 1, and along it in turns.
        static Vector3 Point(float round, float along)
        {
            var share = Shape.Share((along + round) / Turns);
            var rope =
                MathF.Pow(MathF.Abs(float.SinPi(round)), .7f)
                * (.91f - .09f * float.CosPi(8 * round));
            var radius = Radius * Outline(share) * (1 - (.24f + .25f * share) * (1 - rope));
            var (sin, cos) = MathF.SinCos(MathF.Tau * along);
            return new(sin * radius, share * Height, cos * radius);
        }
    }
}
