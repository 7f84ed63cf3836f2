using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Areas;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Interaction.Edges;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Interaction.InputMasks;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Interaction;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when each list starts.</summary>
internal static class InteractionSystems
{
    public static void AddInputMasks(SceneObject kernel) => kernel.Add<EventMaskSystem>();

    public static void Add(SceneObject kernel)
    {
        // Before tools and areas look at their masks.
        kernel.Add<PhysicsLayerOptimizationSystem>();
        kernel.Add<TouchItemSystem>();
        kernel.Add<InteractableColliderSystem>();
        kernel.Add<InteractableUISystem>();
        kernel.Add<DragSystem>();
        kernel.Add<DragItemSystem>();
        // Before the throw: a finger that flips food throws nothing.
        kernel.Add<FlipItemSystem>();
        kernel.Add<ThrowItemSystem>();
        kernel.Add<ObjectRetrievalSystem>();
        kernel.Add<HiddenFoodSystem>();
        kernel.Add<AreaEffectorSystem>();
        kernel.Add<SingleSidedColliderSystem>();
        kernel.Add<EdgeColliderSystem>();
        kernel.Add<EdgeColliderGroupSystem>();
        kernel.Add<PhysicsMaterialSystem>();
        kernel.Add<GravitySystem>();
        kernel.Add<ContainerSystem>();
        kernel.Add<MoveSystem>();
        kernel.Add<MovableSystem>();
        kernel.Add<MovableTargetSystem>();
    }

    /// <summary>On an object of its own, below which it parks what left a vessel.</summary>
    public static void AddAbsorbers(SceneObject kernel) => kernel.Add<AbsorbSystem>();

    /// <summary>On an object of its own, below which it parks steam that nobody needs.</summary>
    public static void AddSteam(SceneObject kernel) => kernel.Add<AbsorberSteamSystem>();
}
