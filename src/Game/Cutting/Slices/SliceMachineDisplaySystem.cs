using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Cutting.Slices;

/// <summary>The slice machine perks up under food, and rattles out slices. It lies beside the <see cref="AutoCutFoodSystem"/>.</summary>
public sealed class SliceMachineDisplaySystem : SystemBehaviour
{
    /// <summary>Metres: no wider slice fits through the chute.</summary>
    private const float ChuteWidth = .06f;

    [Persistent]
    public Animator? Machine { get; set; }

    /// <summary>The slices that its animation throws out; they are only looked at.</summary>
    [Persistent]
    public MeshRenderer[] Slices { get; set; } = [];

    /// <summary>Sinks into the funnel in place of the food, which is gone at once.</summary>
    [Persistent]
    public MeshRenderer? Food { get; set; }

    /// <summary>Seconds until the first slice is at its tray.</summary>
    public float FirstArrival { get; init; }

    protected override void OnEnable()
    {
        Get<AutoCutFoodSystem>()!.Swallowed.Subscribe(ShowFood).AddTo(Disposer);
        Get<AutoCutFoodSystem>()!
            .IsOffered.Subscribe(isOffered => Machine!.SetBool(AnimatorParameters.IsOn, isOffered))
            .AddTo(Disposer);
        OnEvent<AutoCutFoodEvent>(e =>
        {
            Rattle(e.Entities[0].Require<MeshRenderer>());
            e.Inventory.Require<InventoryComponent>().ShownFrom =
                World.Clock.Seconds + FirstArrival;
        });
    }

    private void ShowFood(SceneObject food)
    {
        CopyLook(food.Get<MeshRenderer>()!, Food!);
        Food!.Transform.Rotation = food.Transform.Rotation;
        Food.Transform.LocalScale = food.Transform.LossyScale;
    }

    /// <summary>What was burnt before is burnt now too.</summary>
    private static void CopyLook(MeshRenderer food, MeshRenderer shown)
    {
        (shown.SharedMesh, shown.SharedMaterial) = (food.SharedMesh, food.SharedMaterial);
        shown.Values.CopyFrom(food.Values);
    }

    private void Rattle(MeshRenderer made)
    {
        var size = made.SharedMesh!.Bounds.Size;
        var width = MathF.Max(size.X, size.Z);
        foreach (var slice in Slices)
        {
            CopyLook(made, slice);
            slice.Transform.LocalScale = new(MathF.Min(1, ChuteWidth / width));
        }
        EventSystem.PlaySound("cuttingBoard/machine");
        Machine!.SetBool(AnimatorParameters.Add, true);
        NextTick(() => Machine.SetBool(AnimatorParameters.Add, false));
    }
}
