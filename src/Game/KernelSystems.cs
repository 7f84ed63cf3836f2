using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Languages;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Loading.Sets;
using Saucepan.Game.Flow.Reporting;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Foundation.DeviceTiers;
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
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Particles;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Presentation.Ui.Circles;
using Saucepan.Game.Presentation.Ui.Hints;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Ui.Scrolling;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game;

/// <summary>The systems that live for the whole run, in the order in which they start and subscribe.</summary>
public static class KernelSystems
{
    // To add a system, write kernel.Add<YourSystem>() into the object of its folder.
    // If it must come before or after another one, say why beside it.
    internal static void Register(Resources resources)
    {
        // First: the others ask it where things stand.
        resources.AddKernel("Streams", kernel => kernel.Add<StreamSystem>());
        resources.AddKernel(
            "Foundation",
            kernel =>
            {
                kernel.Add<QualitySettingsSystem>();
                kernel.Add<PlatformDependentSystem>();
                kernel.Add<ResourceOptimizationSystem>();
                kernel.Add<EnableDisableSystem>();
                kernel.Add<EventMaskSystem>();
            }
        );
        resources.AddKernel(
            "Interaction",
            kernel =>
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
        );
        // On objects of their own, below which they park what left a vessel, and steam that nobody needs.
        resources.AddKernel("Absorbers", kernel => kernel.Add<AbsorbSystem>());
        resources.AddKernel("Steam", kernel => kernel.Add<AbsorberSteamSystem>());
        resources.AddKernel(
            "Flow",
            kernel =>
            {
                kernel.Add<GameDataSystem>();
                kernel.Add<SceneLoadingSystem>();
                kernel.Add<ActiveSceneSystem>();
                kernel.Add<LanguageSwitchSystem>();
                kernel.Add<ShowRecipeProgressSystem>();
                kernel.Add<AnalyticsSystem>();
                kernel.Add<RecipeProgressionSystem>();
                kernel.Add<UnlockableFXSystem>();
            }
        );
        // Below it lie the pieces of food that wait for their next use.
        resources.AddKernel("Pieces", kernel => kernel.Add<CachedIngredientsSystem>());
        resources.AddKernel(
            "Sound",
            kernel =>
            {
                kernel.Add<AudioSystem>();
                kernel.Add<AudioListenerSystem>();
                kernel.Add<VolumeAudioSystem>();
                kernel.Add<IntroTransitionAudioSystem>();
                kernel.Add<CameraTransitionAudioSystem>();
                kernel.Add<CharacterAudioSystem>();
                kernel.Add<FoodMenuAudioSystem>();
                kernel.Add<SuccessEventAudioSystem>();
                kernel.Add<CoinAudioSystem>();
                kernel.Add<CleaningAudioSystem>();
                kernel.Add<PlayAudioWhenDisableSystem>();
            }
        );
        resources.AddKernel(
            "Presentation",
            kernel =>
            {
                kernel.Add<PlayAnimationSystem>();
                kernel.Add<AnimatorParameterRandomizationSystem>();
                kernel.Add<ColorSystem>();
                kernel.Add<DesaturatedShaderSystem>();
                kernel.Add<VertexColorSystem>();
                kernel.Add<ParticleColorSystem>();
            }
        );
        resources.AddKernel(
            "Screen",
            kernel =>
            {
                kernel.Add<UIScalingSystem>();
                kernel.Add<ButtonSystem>();
                kernel.Add<ButtonAudioSystem>();
                kernel.Add<HintableButtonSystem>();
                kernel.Add<ConfirmableButtonSystem>();
                kernel.Add<ToggleGroupSystem>();
                kernel.Add<ToggleActivationSystem>();
                kernel.Add<ToggleAnimationSystem>();
                kernel.Add<TransformToggleSystem>();
                kernel.Add<TapAnimationSystem>();
                kernel.Add<ShowUIPanelSystem>();
                kernel.Add<PopupUISystem>();
                kernel.Add<PanelAdaptionSystem>();
                kernel.Add<MoveUISystem>();
                kernel.Add<UIAudioSystem>();
                kernel.Add<RotatePanelSystem>();
                kernel.Add<ScrollViewSystem>();
                kernel.Add<CircularLayoutSystem>();
                kernel.Add<GenericStageHintSystem>();
            }
        );
        // Last: it has the framework launched, and by then everybody listens.
        resources.AddKernel("Framework", kernel => kernel.Add<TavFrameworkSetupSystem>());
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
