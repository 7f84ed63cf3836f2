using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Kitchen.Fridge;

namespace Saucepan.Content.FridgeContents;

/// <summary>One food's cell in the fridge, like "TomatoSlot", and the copy of it that follows a finger.</summary>
internal sealed class FoodSlot
{
    /// <summary>Metres that a food fills of its cell: a strawberry nearly as much as a watermelon.</summary>
    private const float Smallest = .125f,
        Widest = .178f,
        Tallest = .158f;

    /// <summary>Degrees. A child pulls towards the trays at any slant; only steeper drags swipe.</summary>
    private const float SteepestTake = 70;

    /// <summary>Pixels. While the camera flies to the fridge, the whole kitchen is in the picture too.</summary>
    private const float RoughBelow = 100;

    private const int RoughCells = 17;

    private readonly Food food;
    private readonly Lazy<Pose> pose;
    private readonly Lazy<Mesh> onShelf;

    public FoodSlot(string name)
    {
        food = FoodCatalog.Get(name);
        pose = new(FindPose);
        onShelf = new(MakeShelfMesh);
    }

    public void Prepare()
    {
        Ingredients.Of(food.Name).Prepare();
        _ = (pose.Value, onShelf.Value);
    }

    /// <param name="cell">The width and height that take the touch. The slot's pivot is the middle of its floor.</param>
    public void AddTo(SceneObject layout, int priority, Vector2 cell)
    {
        var slot = new SceneObject($"{food.Name}Slot", layout);
        var touchArea = new SceneObject("Cell", slot);
        touchArea.Add(
            new BoxCollider
            {
                IsTrigger = true,
                SkipsTravel = true,
                Center = new(0, cell.Y * .36f, 0),
                Size = new(cell - new Vector2(.002f), .04f),
            }
        );

        // Apart from the cell, which keeps its size while the food pops and hops.
        var look = new SceneObject("Look", slot);
        var shown = AddMesh(look, onShelf.Value);
        shown.Transform.LocalPosition = pose.Value.Position;
        shown.Transform.LocalRotation = pose.Value.Rotation;
        shown.Transform.LocalScale = pose.Value.Scale;
        look.Add(new SlotClipListener { Parts = [touchArea, shown] });
        var animator = look.Add(new Animator { Controller = SlotMovements.Slot });

        var item = slot.Add(
            new InventoryItemComponent
            {
                Ingredient = layout.World.Resources.Load<SceneObject>($"Foods/{food.Name}"),
                Substitute = MakeSubstitute(),
                FoodType = food.Type,
                Priority = priority,
            }
        );
        var drag = slot.Add(
            new DragComponent
            {
                draggerMask = DragMasks.Carry,
                Angle = new(0, SteepestTake),
                Duration = .22f,
                UseTap = false,
                PunchScaleWhenGoBack = false,
            }
        );
        slot.Add(new EntityBehaviour { Components = [item, drag, animator] });
    }

    private Mesh MakeShelfMesh()
    {
        var mesh = food.Mesh.Coarse!.Copy();
        mesh.Coarse = mesh.Coarsened(mesh.Bounds.Size.Length() / RoughCells);
        mesh.CoarseBelow = RoughBelow;
        return mesh;
    }

    /// <summary>It has no collider, so the pointer reaches the tray below it.</summary>
    private SceneObject MakeSubstitute()
    {
        var copy = new SceneObject($"Carried{food.Name}");
        copy.Add(new FoodTypeComponent { Type = food.Type });
        AddMesh(copy, food.Mesh);
        copy.Add(new Animator { Controller = SlotMovements.Carried });
        return copy;
    }

    private SceneObject AddMesh(SceneObject parent, Mesh mesh)
    {
        var shown = new SceneObject(SlotMovements.Food, parent);
        shown
            .Add(
                new MeshRenderer
                {
                    SharedMesh = mesh,
                    SharedMaterial = parent.World.Resources.Load<Material>(
                        $"Materials/{food.Name}"
                    ),
                    CastsShadow = false,
                }
            )
            .Values.Set(ShaderValue.Emission, .1f);
        return shown;
    }

    /// <summary>Its best side towards the child, as large as the cell allows, standing on the shelf.</summary>
    private Pose FindPose()
    {
        var rotation = Turn.Euler(22, 0, 0) * Turn.Euler(food.BestSide);
        var box = Bounds.Around([
            .. food.Mesh.Coarse!.Vertices.Select(point => Vector3.Transform(point, rotation)),
        ]);
        var wanted = Smallest + (food.Size - .045f) * .45f;
        var scale = MathF.Min(
            wanted / MathF.Max(box.Size.X, box.Size.Y),
            MathF.Min(Widest / box.Size.X, Tallest / box.Size.Y)
        );
        return new(-(box.Center with { Y = box.Min.Y }) * scale, rotation, new(scale));
    }
}
