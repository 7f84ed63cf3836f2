/*
 * Puts the blender's and the juicer's systems on one kernel object, which KernelSystems registers
 * after the liquids and before the fluids.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Kitchen.Blender.Effects;
using Saucepan.Game.Kitchen.Blender.Juicer;
using Saucepan.Game.Kitchen.Blender.Pieces;
using Saucepan.Game.Kitchen.Blender.Processing;

namespace Saucepan.Game.Kitchen.Blender;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when the list starts.</summary>
internal static class BlenderSystems
{
    /// <summary>
    /// KernelSystems passes this method on as a delegate; it runs when the registered factory
    /// builds the object. BlenderAudioSystem is not added here.
    /// </summary>
    public static void Add(SceneObject kernel)
    {
        kernel.Add<FoodProcessingSystem>();
        kernel.Add<BlenderSystem>();
        kernel.Add<JuicerSystem>();
        kernel.Add<FinishJuicingSystem>();
        kernel.Add<ExitJuicerSystem>();
        kernel.Add<BlenderPiecesSystem>();
        kernel.Add<PieceColorSystem>();
        kernel.Add<BlenderGlassSystem>();
        kernel.Add<ChangeBlenderBodySystem>();
        kernel.Add<BlenderParticlesSystem>();
        kernel.Add<JuicerParticlesSystem>();
    }
}
