using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Fluids.Water;

/// <summary>The bubbles and the steam of a pot's water.</summary>
public sealed class HotFluidParticleComponent : ComponentBehaviour
{
    /// <summary>They emit more as it gets hotter. All effects are authored for full temperature.</summary>
    [Persistent]
    public ParticleSystem[] StaticParticles = [];

    /// <summary>Their particles get larger and live shorter as it gets hotter.</summary>
    [Persistent]
    public ParticleSystem[] LifeTimeSizeParticles = [];

    /// <summary>So many pieces at the water line have an effect of their own; on weak devices one.</summary>
    [Persistent]
    public int SurfaceParticleNum;

    [Persistent]
    public SceneObject? SurfaceParticleTemplate;

    public readonly FoodEffectPool SurfaceParticlePool = new();

    /// <summary>The same for pieces under water.</summary>
    [Persistent]
    public int BottomParticleNum;

    [Persistent]
    public SceneObject? BottomParticleTemplate;

    public readonly FoodEffectPool BottomParticlePool = new();

    [Persistent]
    public TemperatureComponent? Temperature;

    [Persistent]
    public WaterComponent? Water;

    [Persistent]
    public AbsorberComponent? Absorb;
}

/// <summary>Effects that are lent to pieces of food. Hiding one doesn't free it.</summary>
public sealed class FoodEffectPool
{
    private readonly List<SceneObject?> items = [];

    public List<ParticleSystem> Effects { get; } = [];

    public void Add(ParticleSystem effect)
    {
        effect.SceneObject.SetActive(false);
        Effects.Add(effect);
        items.Add(null);
    }

    /// <summary>Shows the item's effect there, or else the first free one. Null if all are taken.</summary>
    public ParticleSystem? Show(SceneObject item, Vector3 place)
    {
        var index = items.IndexOf(item) is >= 0 and var own ? own : items.IndexOf(null);
        if (index < 0)
            return null;
        items[index] = item;
        Effects[index].SceneObject.SetActive(true);
        Effects[index].Transform.Position = place;
        return Effects[index];
    }

    public void Free(SceneObject item)
    {
        if (items.IndexOf(item) is not (>= 0 and var index))
            return;
        items[index] = null;
        Hide(index);
    }

    public void Hide(int index) => Effects[index].OrNull()?.SceneObject.SetActive(false);

    public void HideAll()
    {
        for (var i = Effects.Count - 1; i >= 0; i--)
            Hide(i);
    }
}
