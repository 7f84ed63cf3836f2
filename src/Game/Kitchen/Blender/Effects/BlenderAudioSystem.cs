/*
 * Plays the blender's sounds from three sources that OnEnable subscribes to. The camera's target
 * decides whether AudioInstance exists, each item that enters a processor's absorber sounds a
 * drop, and an overflow event starts a series of three splashes.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Blender.Effects;

/// <summary>Sounds what drops into a jar or splashes out of it, and keeps the motors' sound object while a machine is in view.</summary>
public sealed class BlenderAudioSystem : SystemBehaviour
{
    private const string PropInPrefix = "blender/propIn/";

    private Group foodProcessors = null!;

    public SceneObject AudioTemplate { get; init; } = null!;

    /// <summary>
    /// Null while no machine is in view; FollowCamera alone makes and destroys it.
    /// </summary>
    public SceneObject? AudioInstance { get; private set; }

    /// <summary>Seconds after an overflow.</summary>
    public float SplashWetDelay { get; init; }

    /// <inheritdoc cref="SplashWetDelay"/>
    public float SplashImpactDelay { get; init; }

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        foodProcessors = CreateGroup(typeof(FoodProcessorComponent), typeof(Animator));

    protected override void OnEnable()
    {
        StreamSystem.CameraStream.Subscribe(FollowCamera).AddTo(Disposer);
        ForEach(foodProcessors, entity => SoundDrops(entity.Require<FoodProcessorComponent>()));
        // Further overflows within a second of a splash are ignored: of events at 0, 0.4 and 1.2
        // seconds, the first and the last are heard.
        EventSystem
            .OnEvent<BlenderOverflowEvent>()
            .ThrottleFirst(TimeSpan.FromSeconds(1))
            .Subscribe(_ => Splash())
            .AddTo(Disposer);
    }

    private void FollowCamera(CameraComponent rig)
    {
        // Without a target this is null, which matches no case below, so the sound object is
        // destroyed.
        var target = rig.CameraTarget.Value?.Type;
        if (
            target is CameraTargetTag.Blender or CameraTargetTag.None
            || target == CameraTargetTag.Recipe && StageNavigationEntities.IsFinishingSmoothie()
        )
        {
            // An existing instance is kept, so moving between two accepted targets does not
            // restart it.
            AudioInstance ??= TemplateFactory.Instantiate(AudioTemplate, SceneObject);
            return;
        }
        AudioInstance?.Destroy();
        AudioInstance = null;
    }

    /// <summary>
    /// The amount is read a tick after the drop: above zero the jar already holds blended food and
    /// the sound is "wet", otherwise "dry".
    /// </summary>
    private void SoundDrops(FoodProcessorComponent processor) =>
        processor
            .Absorber.Items.ObserveAdd()
            .DelayFrame(1)
            .Subscribe(_ =>
                EventSystem.PlaySound(
                    PropInPrefix + (processor.ProcessedAmount.Value > 0 ? "wet" : "dry")
                )
            )
            .AddTo(Disposer, processor);

    private void Splash()
    {
        EventSystem.PlaySound("blender/splash/out");
        // Both delays count from the overflow, not from each other.
        After(SplashWetDelay, () => EventSystem.PlaySound("blender/splash/wet"));
        After(SplashImpactDelay, () => EventSystem.PlaySound("blender/splash/impact"));
    }
}
