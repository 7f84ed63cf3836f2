using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Condiments;

/// <summary>
/// A caddy with two rows, behind the dish on the island. A stage opens it with <c>Shows = [CondimentBox.Toggle]</c>. Open,
/// it takes 26 cm to either side of the dish, from 22 to 39 cm behind it, and 13 cm of height.
/// </summary>
internal sealed class CondimentBox : IMakeable
{
    public const string Toggle = RecipeCustomCondimentsLoadingSystem.BoxName;

    private const float Pitch = .068f,
        BowlPitch = .078f;

    /// <summary>Between two of a kind in one bowl.</summary>
    private const float Neighbors = .026f;

    private static readonly Vector3 Place =
        FloorPlan.Island + Island.Board + new Vector3(0, -.002f, -.264f);

    /// <summary>
    /// Where a finger gets a thing, from the foot of its place; as wide as that place. In front it reaches up and
    /// forward, or the dishware's drop point would cover it.
    /// </summary>
    private static readonly Bounds BackTouch = new(new(0, .07f, 0), new(0, .065f, .03f)),
        FrontTouch = new(new(0, .062f, .05f), new(0, .026f, .05f));

    /// <summary>A glass is seen from low down, where the front row's usual areas would cover the back row.</summary>
    private static readonly Bounds LowFrontTouch = new(new(0, .025f, .04f), new(0, .025f, .04f));

    private readonly string name;
    private readonly (Prop Tray, Condiment[] Things, float[] Places) back;
    private readonly (Prop Tray, Condiment[] Things, float[] Places) front;

    /// <param name="frontRow">Low things, which hide nothing of the back row.</param>
    public CondimentBox(string name, string color, Condiment[] backRow, Condiment[] frontRow)
    {
        this.name = name;
        var width = MathF.Max(backRow.Length * Pitch, frontRow.Length * BowlPitch) + .02f;
        back = Row(BoxAnimator.BackRow, backRow);
        front = Row(BoxAnimator.FrontRow, frontRow);

        (Prop, Condiment[], float[]) Row(string row, Condiment[] things)
        {
            float[] places =
            [
                .. things.Select(
                    (_, i) => (i - (things.Length - 1) / 2f) * (width - .02f) / things.Length
                ),
            ];
            float[] bowls = [.. places.Where((_, i) => things[i] is not PourVessel)];
            return (
                Caddy.Tray(row, width, color, bowls, hasHandles: things == backRow),
                things,
                places
            );
        }
    }

    /// <summary>A glass would hide the front row, so the box stands to its left.</summary>
    public bool IsForGlass { get; init; }

    public IEnumerable<Condiment> Things => back.Things.Concat(front.Things);

    public void Prepare() =>
        Parallel.ForEach<IMakeable>(
            [back.Tray, front.Tray, .. Things],
            static thing => thing.Prepare()
        );

    public SceneObject Make()
    {
        var box = new SceneObject(name);
        box.Transform.LocalPosition = Place with { X = Place.X - (IsForGlass ? .255f : 0) };
        var caddy = new SceneObject(BoxAnimator.Caddy, box);
        Fill(front, IsForGlass ? LowFrontTouch : FrontTouch).SetParent(caddy, keepWorldPose: false);
        var behind = Fill(back, BackTouch);
        behind.SetParent(caddy, keepWorldPose: false);
        behind.Transform.LocalPosition = new(0, .008f, -Caddy.Depth - .002f);
        if (IsForGlass)
            AimAtGlass(box);
        box.Add<CondimentBoxComponent>();
        box.Add<StageToggle>();
        box.Add(new Animator { Controller = BoxAnimator.Controller });
        box.Add<EntityBehaviour>();
        return box;
    }

    /// <summary>Lets a thing be let go above the glass, and high enough for cream.</summary>
    public static void AimAtGlass(DragComponent drag)
    {
        drag.releaseMask = Layers.Mask("DropSurface");
        drag.draggerMask = drag.releaseMask | DragMasks.Carry;
        drag.DragOffset = new(0, .07f, 0);
        drag.ReleaseOffset = new(0, .16f, 0);
        drag.SceneObject.Add<HoversOverGlass>();
    }

    /// <summary>
    /// A finger on a glass points at its wall, and one beside it at the far side of the kitchen, where a bottle would look
    /// tiny. Unseen plates through the glass's middle and close behind it take their places.
    /// </summary>
    private static void AimAtGlass(SceneObject box)
    {
        AddPlate("GlassMiddle", Layers.Find("DropSurface"), .016f, new(.16f, .32f));
        var behind = AddPlate("BehindGlass", LayerUtilities.CarrySurfaceLayer, -.09f, new(3, 2));
        TouchAreas.ActivateInView(behind, CameraTargetTag.Recipe);
        behind.Add<EntityBehaviour>();
        foreach (var drag in box.GetAllInChildren<DragComponent>(includeInactive: true))
            AimAtGlass(drag);

        SceneObject AddPlate(string name, int layer, float z, Vector2 size)
        {
            var plate = new SceneObject(name, box) { Layer = layer };
            plate.Transform.Position = FloorPlan.Island + Island.Board + new Vector3(0, .17f, z);
            plate.Add(new BoxCollider { IsTrigger = true, Size = new(size, .002f) });
            return plate;
        }
    }

    private static SceneObject Fill(
        (Prop Tray, Condiment[] Things, float[] Places) row,
        Bounds touch
    )
    {
        var tray = row.Tray.Make();
        foreach (var (thing, place) in row.Things.Zip(row.Places))
            for (var i = 0; i < thing.Count; i++)
            {
                var source = thing.Make();
                source.Name += i > 0 ? $"{i + 1}" : "";
                source.SetParent(tray, keepWorldPose: false);
                var aside = (i - (thing.Count - 1) / 2f) * Neighbors;
                source.Transform.LocalPosition = new(
                    place + aside,
                    thing is PourVessel vessel
                        ? Caddy.FloorHeight + vessel.HalfHeight
                        : Caddy.BowlHeight,
                    0
                );
                var area = source.Get<BoxCollider>()!;
                // The whole bowl answers, and the first of them before the others.
                area.Center =
                    touch.Center
                    - new Vector3(aside, source.Transform.LocalPosition.Y, 0)
                    - new Vector3(0, i, i) * .002f;
                area.Size = touch.Size with { X = row.Places[1] - row.Places[0] };
            }
        return tray;
    }
}
