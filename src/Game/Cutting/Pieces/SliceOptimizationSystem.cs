/*
 * Refits the colliders of food as it comes into play, which events report once there is a first
 * camera. Dragged and instantiated food goes straight to Simplify, while food from the fridge
 * waits in fromFridge until the camera's target is the overview. Simplify then goes by the
 * station: at the board it strips the piece down to one box around its mesh, elsewhere it only
 * refits a box that is already there.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>Gives food that comes into play a simple box, see <see cref="PieceColliders"/>. At the board it also loses its children.</summary>
public sealed class SliceOptimizationSystem : SystemBehaviour
{
    private readonly List<IEntity> fromFridge = [];
    private CameraComponent rig = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    private CameraTargetTag? Station => rig.CameraTarget.Value?.Type;

    protected override void OnEnable()
    {
        fromFridge.Clear();
        BeginWithFirst(CameraEntities, Begin);
    }

    private void Begin(IEntity camera)
    {
        rig = camera.Require<CameraComponent>();
        OnEvent<AddIngredientFromFridgeToInventory>(e =>
        {
            fromFridge.AddRange(e.Targets.Take(1));
            SimplifyFridgeFood();
        });
        // Food added while the overview is already up is handled by the event above, the rest by
        // this change of target.
        rig.CameraTarget.Subscribe(_ => SimplifyFridgeFood()).AddTo(Disposer);
        OnEvent<DragOutsideStartNonInstantiate>(e => Simplify(e.Entity));
        OnEvent<DragOutsideStart>(e => Simplify(e.Entity));
        OnEvent<CachedIngredientInstantiateEvent>(e => Simplify(e.Entity));
    }

    /// <summary>On its way out of the fridge, food keeps the colliders that it was made with.</summary>
    private void SimplifyFridgeFood()
    {
        if (Station != CameraTargetTag.Overview)
            return;
        fromFridge.ForEach(Simplify);
        fromFridge.Clear();
    }

    private void Simplify(IEntity piece)
    {
        if (
            piece.OwnObject() is not { } view
            || piece.GetComponent<MeshRenderer>()?.SharedMesh is not { } mesh
        )
            return;
        var box = view.Get<BoxCollider>();
        if (Station != CameraTargetTag.Slice)
        {
            if (box != null)
                PieceColliders.FitBox(piece);
            return;
        }
        StartRoutine(DestroyUtilities.Destroy(view.Children.ToList(), 0));
        if (box == null)
        {
            // A hull on the same object stays the active collider; the new box is then added
            // switched off.
            box = view.Add(new BoxCollider { Enabled = view.Get<HullCollider>() == null });
            // The entity and its binding must both name the new box, so the entity's old entry
            // goes first.
            piece.RemoveComponent<BoxCollider>();
            piece.AddComponent(box);
            if (view.Get<EntityBehaviour>() is { Components.Length: > 0 } binding)
                binding.Components = [.. binding.Components.Where(static c => c.IsAlive()), box];
        }
        box.Enclose(mesh.Bounds);
    }
}
