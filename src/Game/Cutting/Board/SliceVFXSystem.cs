using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Particles;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Cutting.Board;

/// <summary>Plays juice or crumbs where a food is cut. The effects are made when a recipe starts, below this system's object.</summary>
public sealed class SliceVFXSystem : SystemBehaviour, IUpdated
{
    private const int WarmUpCount = 5;

    /// <summary>The instances of each template; the inactive ones are free.</summary>
    private readonly Dictionary<SceneObject, List<SceneObject>> pool = [];
    private readonly List<ParticleSystem> activeParticles = [];

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>The templates of all effects: any other never plays.</summary>
    [Persistent]
    public SceneObject[] WarmupParticles { get; set; } = [];

    public void OnUpdate() =>
        activeParticles.RemoveAll(static effect =>
        {
            if (!effect.IsPlaying)
                effect.SceneObject.OrNull()?.SetActive(false);
            return !effect.IsPlaying;
        });

    protected override void OnEnable()
    {
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ => WarmUp())
            .AddTo(Disposer);
        OnEvent<SlicedDataEvent>(e => Play(e.Entity, e.Data));
        StreamSystem
            .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
            .Subscribe(_ => DestroyEffects())
            .AddTo(Disposer);
    }

    private void WarmUp()
    {
        foreach (var template in WarmupParticles)
        {
            if (!pool.TryGetValue(template, out var instances))
                pool[template] = instances = [
                    .. Enumerable
                        .Range(0, WarmUpCount)
                        .Select(_ => TemplateFactory.Instantiate(template, SceneObject)),
                ];
            foreach (var instance in instances)
                instance.OrNull()?.SetActive(false);
        }
    }

    private void Play(IEntity food, SliceData stroke)
    {
        if (
            food.GetComponent<SliceComponent>() is not { Particle: { } template } slice
            || pool.GetValueOrDefault(template.SceneObject)
                ?.Find(static free => free.IsAlive() && !free.ActiveSelf)
                is not { } instance
        )
            return;
        if (food.GetComponent<ColorComponent>() is { } colors)
            instance.Get<ParticleColorComponent>()?.Color.Value = colors.ParticleColor;
        var middle = slice.SceneObject.Middle();
        instance.Transform.Position =
            middle - stroke.Plane.Normal * Plane.DotCoordinate(stroke.Plane, middle);
        instance.Transform.Rotation = Turn.Look(
            (stroke.Vertices[1] - stroke.Vertices[2]) with
            {
                Y = 0,
            }
        );
        instance.SetActive(true);
        var effect = instance.Get<ParticleSystem>()!;
        effect.Play();
        activeParticles.Add(effect);
    }

    private void DestroyEffects()
    {
        pool.Clear();
        activeParticles.Clear();
        StartRoutine(DestroyUtilities.Destroy(SceneObject.Children.ToList(), 0));
    }
}
