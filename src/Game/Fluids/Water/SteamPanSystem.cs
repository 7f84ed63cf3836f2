using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;

namespace Saucepan.Game.Fluids.Water;

/// <summary>Cookware that is a steamer while its heat type is Steam, and a pot otherwise.</summary>
public sealed class SteamPanComponent : ComponentBehaviour
{
    [Persistent]
    public SceneObject[] steamPanComponents = [];

    [Persistent]
    public SceneObject[] potComponents = [];

    /// <summary>It needs intensities below 0.05, where its lifetime reaches 0.</summary>
    [Persistent]
    public ParticleSystem? steamParticle;
}

/// <summary>Shows the parts of the pot or those of the steamer, and lets the steam follow the heat.</summary>
public sealed class SteamPanSystem : SystemBehaviour
{
    private Group pans = null!;

    protected override void OnInitialize() =>
        pans = CreateGroup(typeof(SteamPanComponent), typeof(HeaterComponent));

    protected override void OnEnable() => ForEach(pans, SetUpPan);

    private void SetUpPan(IEntity entity)
    {
        var (pan, heater) = (
            entity.Require<SteamPanComponent>(),
            entity.Require<HeaterComponent>()
        );
        pan.SceneObject.Activity()
            .Activated.Subscribe(_ => pan.steamParticle?.Stop())
            .AddTo(Disposer, heater);
        Observable
            .NextFrame()
            .SelectMany(_ => heater.HeatType.DistinctUntilChanged())
            .Subscribe(type => ShowParts(pan, type == HeatType.Steam))
            .AddTo(Disposer, heater);
        if (pan.steamParticle is { } steam)
            heater
                .HeatIntensity.Subscribe(intensity => FollowHeat(steam, intensity))
                .AddTo(Disposer, heater);
    }

    private void ShowParts(SteamPanComponent pan, bool steams)
    {
        Switch(pan.potComponents, !steams);
        Switch(pan.steamPanComponents, steams);
        NextTick(() => pan.steamParticle?.Stop()).AddTo(pan);
    }

    private static void Switch(SceneObject[] parts, bool isOn)
    {
        foreach (var part in parts)
        {
            part.Get<StageToggle>()?.IsOn = isOn;
            part.SetActive(isOn);
        }
    }

    private static void FollowHeat(ParticleSystem steam, float intensity)
    {
        if (intensity > 0)
            steam.Play();
        else
            steam.Stop();
        Spread upToTwice = (1, 2);
        steam.StartLifetime = upToTwice * (1.25f - 25 * intensity);
        steam.StartSpeed = upToTwice * (4 * intensity);
        steam.StartSize = upToTwice * (intensity + 0.02f);
        steam.EmissionRate = 70 + 1000 * intensity;
    }
}
