using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Oven;

/// <summary>What the oven sounds like: door, button, hum, bell, tools, and food that comes and goes.</summary>
public sealed class OvenAudioSystem : SystemBehaviour
{
    /// <summary>The hum, and the parameter that carries the level to it.</summary>
    public const string OvenAudioEventName = "oven/level",
        OvenAudioParameterName = "ovenLevel";

    private const string Timer = "oven/start";

    private CameraTargetTag currentStation;
    private OvenToolType currentToolType;
    private int previousIntensity;

    // A new oven reports a closed door and a finished bake, which nobody is to hear.
    private bool wasOpened;
    private bool isBaking;

    [Inject]
    public OvenAbsorbers OvenAbsorbers { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>The ambience; a copy lives while the camera is at the oven.</summary>
    public SceneObject? AudioTemplate { get; init; }

    public SceneObject? AudioInstance { get; private set; }

    protected override void OnEnable()
    {
        (currentStation, currentToolType) = (CameraTargetTag.None, OvenToolType.None);
        (previousIntensity, wasOpened, isBaking) = (0, false, false);
        StreamSystem
            .ProgressionStream.Subscribe(e => currentStation = e.CameraTargetTag)
            .AddTo(Disposer);
        StreamSystem.CameraStream.Subscribe(FollowCamera).AddTo(Disposer);
        OnEvent<OvenOpenedEvent>(_ =>
        {
            wasOpened = true;
            EventSystem.PlaySound("oven/open");
        });
        OnEvent<OvenClosedEvent>(_ => PlayIf(wasOpened, "oven/close"));
        OnEvent<OvenToolChangedEvent>(e =>
        {
            EventSystem.PlaySound("oven/tools/change/" + e.Type.AsString());
            currentToolType = e.Type;
        });
        OnEvent<OvenButtonClickedEvent>(e => FollowButton(e.Intensity));
        OnEvent<OvenHeatingStarted>(_ =>
        {
            isBaking = true;
            EventSystem.PlaySound(Timer);
        });
        OnEvent<OvenHeatingCompleted>(_ =>
        {
            PlayIf(isBaking, "oven/endBell");
            StopLoops();
            isBaking = false;
        });
        ForEach(OvenAbsorbers, SetUpPlacement);
    }

    // The scene may go during a bake.
    protected override void OnDisable()
    {
        base.OnDisable();
        if (!EcsApplication.IsQuitting)
            StopLoops();
    }

    private void PlayIf(bool condition, string sound)
    {
        if (condition)
            EventSystem.PlaySound(sound);
    }

    private void FollowCamera(CameraComponent rig)
    {
        if (rig.CameraTarget.Value?.Type != CameraTargetTag.Oven)
        {
            AudioInstance.OrNull()?.Destroy();
            AudioInstance = null;
            StopLoops();
        }
        else if (!AudioInstance.IsAlive() && AudioTemplate != null)
            AudioInstance = TemplateFactory.Instantiate(AudioTemplate, SceneObject);
    }

    private void FollowButton(int level)
    {
        EventSystem.PlaySound("oven/button");
        PlayIf(previousIntensity == 0 && level > 0, OvenAudioEventName);
        World.Sounds.SetParameter(OvenAudioEventName, OvenAudioParameterName, level);
        previousIntensity = level;
    }

    private void StopLoops()
    {
        if (!isBaking)
            return;
        EventSystem.StopSound(Timer);
        EventSystem.StopSound(OvenAudioEventName);
        previousIntensity = 0;
    }

    private void SetUpPlacement(IEntity entity)
    {
        const string placement = "oven/ingredientsPlacement/";
        var absorber = entity.Require<AbsorberComponent>();
        absorber
            .Items.ObserveAdd()
            .Where(_ => currentToolType != OvenToolType.None)
            .Subscribe(_ => EventSystem.PlaySound(placement + currentToolType.AsString()))
            .AddTo(Disposer, absorber);
        absorber
            .Items.ObserveRemove()
            .Where(_ => currentStation == CameraTargetTag.Oven)
            .Subscribe(_ => EventSystem.PlaySound(placement + "Inventory"))
            .AddTo(Disposer, absorber);
    }
}
