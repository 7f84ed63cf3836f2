using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting;
using Saucepan.Game.Dining;
using Saucepan.Game.Flow;
using Saucepan.Game.Fluids;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Foundation;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Presentation;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game;

/// <summary>The systems that live for the whole run, in the order in which they start and subscribe.</summary>
public static class KernelSystems
{
    // Each top folder lists its own systems; a list gets one line here, and an object of its own.
    // If it must come before or after another one, say why beside it.
    internal static void Register(Resources resources)
    {
        // First: the others ask it where things stand.
        resources.AddKernel("Streams", FlowSystems.AddStreams);
        resources.AddKernel("Foundation", FoundationSystems.Add);
        resources.AddKernel("Memory", FlowSystems.AddMemory);
        resources.AddKernel("Enablers", PresentationSystems.AddEnablers);
        resources.AddKernel("InputMasks", InteractionSystems.AddInputMasks);
        resources.AddKernel("Interaction", InteractionSystems.Add);
        resources.AddKernel("Absorbers", InteractionSystems.AddAbsorbers);
        resources.AddKernel("Steam", InteractionSystems.AddSteam);
        resources.AddKernel("Flow", FlowSystems.Add);
        // After the game data. Being here, it scores a dish before the restaurant's systems end the meal with it.
        resources.AddKernel("Dining", DiningSystems.Add);
        resources.AddKernel("Pieces", CuttingSystems.AddPieces);
        resources.AddKernel("Cutting", CuttingSystems.Add);
        resources.AddKernel("Heat", HeatSystems.Add);
        resources.AddKernel("Liquids", LiquidSystems.Add);
        resources.AddKernel("Blender", BlenderSystems.Add);
        resources.AddKernel("Fluids", FluidSystems.Add);
        resources.AddKernel("Sound", PresentationSystems.AddSound);
        resources.AddKernel("Presentation", PresentationSystems.Add);
        resources.AddKernel("Screen", PresentationSystems.AddScreen);
        // Last: it has the framework launched, and by then everybody listens.
        resources.AddKernel("Framework", FlowSystems.AddFramework);
    }

    /// <summary>A system as content authors it: what is set here before the game runs, its running copy has too.</summary>
    public static T Authored<T>(World world)
        where T : SystemBehaviour =>
        world
            .Resources.LoadAll("Kernel")
            .OfType<SceneObject>()
            .Select(static kernel => kernel.GetInChildren<T>(includeInactive: true))
            .First(static system => system != null)!;

    private static void AddKernel(
        this Resources resources,
        string name,
        Action<SceneObject> addSystems
    ) =>
        resources.Register(
            $"Kernel/{name}",
            () =>
            {
                var kernel = new SceneObject(name);
                addSystems(kernel);
                return kernel;
            }
        );
}
