using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Inventory.TrashCan;

/// <summary>Opens the bin while the camera is there. What falls in goes to the cache, in a puff of smoke.</summary>
public sealed class TrashCanSystem : SystemBehaviour
{
    private const int WarmUpCount = 3;

    // Those that are switched off are free to play.
    private readonly List<SceneObject> smokes = [];
    private Group cans = null!;

    /// <summary>Has a particle system on its root. Null: no smoke.</summary>
    [Persistent]
    public SceneObject? SmokeTemplate { get; set; }

    [Persistent]
    public Transform? ParticleParent { get; set; }

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        cans = CreateGroup(typeof(TrashCanComponent), typeof(Animator));

    protected override void OnEnable()
    {
        StreamSystem.CameraStream.Subscribe(FollowCamera).AddTo(Disposer);
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ => PrepareSmokes())
            .AddTo(Disposer);
        ForEach(cans, SetUpCan);
    }

    private void FollowCamera(CameraComponent rig)
    {
        var isOpen = rig.CameraTarget.Value?.Type == CameraTargetTag.TrashBin;
        foreach (var can in cans.Entities)
        {
            can.Require<Animator>().SetBool(AnimatorParameters.IsOpen, isOpen);
            // It stands beside the island, and would swallow what rolls off there.
            can.Require<TrashCanComponent>().Absorber!.Get<StageToggle>()!.IsOn = isOpen;
        }
        if (!rig.RestsAt(CameraTargetTag.Cleaning))
            return;
        StartRoutine(DestroyUtilities.Destroy(smokes.ToList(), 0));
        smokes.Clear();
    }

    private void PrepareSmokes()
    {
        while (SmokeTemplate != null && smokes.Count < WarmUpCount)
            smokes.Add(TemplateFactory.Instantiate(SmokeTemplate, SceneObject));
        foreach (var smoke in smokes)
            smoke.OrNull()?.SetActive(false);
    }

    private void SetUpCan(IEntity entity)
    {
        var can = entity.Require<TrashCanComponent>();
        can.Absorber!.Items.ObserveAdd()
            .Subscribe(_ => Swallow([.. can.Absorber.Items], entity.Require<Animator>()))
            .AddTo(Disposer, can);
    }

    private void Swallow(SceneObject[] thrown, Animator animator)
    {
        PlaySmoke();
        animator.SetBool(AnimatorParameters.Add, true);
        NextTick(() => animator.SetBool(AnimatorParameters.Add, false));
        foreach (var item in thrown)
            EventSystem.Publish(new DestroyIngredientEvent(item));
        EventSystem.Publish(
            new ItemAddedToTrashCan(Array.ConvertAll(thrown, static item => item.Transform))
        );
    }

    private void PlaySmoke()
    {
        if (
            smokes.Find(static smoke => smoke is { IsGone: false, ActiveSelf: false })
            is not { } free
        )
            return;
        var particles = free.Get<ParticleSystem>()!;
        free.SetParent(ParticleParent?.SceneObject);
        free.Transform.LocalPosition = Vector3.Zero;
        free.SetActive(true);
        particles.Play();
        Observable
            .EveryUpdate()
            .Where(_ => !particles.IsAlive() || !particles.IsPlaying)
            .Take(1)
            .Subscribe(_ => free.OrNull()?.SetActive(false))
            .AddTo(Disposer);
    }
}
