using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slices;
using Saucepan.Game.Cutting.Slicing;

namespace Saucepan.Game.Cutting;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when each list starts.</summary>
internal static class CuttingSystems
{
    /// <summary>On an object of its own, below which pieces of food wait for their next use.</summary>
    public static void AddPieces(SceneObject kernel)
    {
        kernel.Add<CachedIngredientsSystem>();
        kernel.Add<ShapeSystem>();
        // After the shapes: a box is fitted to the restored mesh.
        kernel.Add<SliceOptimizationSystem>();
    }

    public static void Add(SceneObject kernel)
    {
        kernel.Add<SlicingKit>();
        kernel.Add<CutFoodSystem>();
        kernel.Add<SliceShapingSystem>();
        kernel.Add<CutFoodAudioSystem>();
        kernel.Add<CombineMeshSystem>();
    }
}
