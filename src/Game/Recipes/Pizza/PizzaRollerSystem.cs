using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>The cutter. Its animator rolls it along its z axis until "IsOn" is set.</summary>
public sealed class PizzaRollerComponent : ComponentBehaviour
{
    /// <summary>Where it is put down after a cut.</summary>
    [Persistent]
    public Transform? Position;
}

/// <summary>Rolls the cutter along each cut through the pizza, and moves the slices a little apart.</summary>
public sealed class PizzaRollerSystem : PizzaPartSystem
{
    private const float Gap = .005f;
    private const double RestSeconds = 1;

    /// <summary>The slices that are being cut.</summary>
    private readonly HashSet<Transform> cutting = [];
    private readonly SerialDisposable hiding = new();
    private Group pizzaRollerEntities = null!;
    private Group backButtonEntities = null!;
    private Plane cutPlane;
    private bool isRolling;

    /// <summary>Of the pizza.</summary>
    [Persistent]
    public float Radius { get; set; } = .18f;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        pizzaRollerEntities = CreateGroup(typeof(PizzaRollerComponent), typeof(Animator));
        backButtonEntities = CreateGroup(typeof(BackComponent), typeof(StageToggle));
    }

    protected override void SetUpPizza(PizzaComponent pizza) =>
        ForEach(
                pizzaRollerEntities,
                roller => SetUpRoller(pizza, roller.Require<PizzaRollerComponent>())
            )
            .AddTo(pizza);

    private void SetUpRoller(PizzaComponent pizza, PizzaRollerComponent roller)
    {
        roller.SceneObject.SetActive(false);
        WhileDone<SliceProgressEvent>(cut => FollowCut(cut, roller, pizza.Transform.Position));
        WhileDone<SliceCompletedEvent>(cut => EndCut(cut, roller));
        // The recipe may be given up in the middle of a cut.
        Disposable.Create(StopRolling).AddTo(roller);

        void WhileDone<T>(Action<T> handler) =>
            EventSystem
                .OnEvent<T>()
                .Where(_ => pizza.State.Value == PizzaState.Done)
                .Subscribe(handler)
                .AddTo(Disposer, roller);
    }

    private void FollowCut(SliceProgressEvent cut, PizzaRollerComponent roller, Vector3 middle)
    {
        if (cut.Target != null)
            _ = cut.Progress < 1 ? cutting.Add(cut.Target) : cutting.Remove(cut.Target);
        if (
            isRolling
            || cut.Progress >= 1
            || cut.Data is not { Camera: { } camera } stroke
            || camera.ScreenRay(stroke.Start.AsVector2()).Meet(middle, Vector3.UnitY)
                is not { } start
            || camera.ScreenRay(stroke.End.AsVector2()).Meet(middle, Vector3.UnitY) is not { } end
        )
            return;
        isRolling = true;
        hiding.Disposable = null;
        SetBackButton(interactable: false);
        cutPlane = Plane.CreateFromVertices(start, start + Vector3.UnitY, end);
        var direction = Vector3.Normalize(end - start);
        var aside = Plane.DotCoordinate(cutPlane, middle);
        var halfChord = MathF.Sqrt(MathF.Max(0, Radius * Radius - aside * aside));
        // Where the line enters the pizza, or else comes nearest to it.
        roller.Transform.Position = middle - cutPlane.Normal * aside - direction * halfChord;
        roller.Transform.Rotation = Turn.Look(direction);
        roller.Get<Animator>()!.SetBool(AnimatorParameters.IsOn, false);
        roller.SceneObject.SetActive(true);
    }

    private void EndCut(SliceCompletedEvent cut, PizzaRollerComponent roller)
    {
        if (cut.Entities.Length > 1)
            foreach (var entity in cut.Entities)
                if (entity.GetComponent<DoughComponent>().OrNull() is { } slice)
                    slice.Transform.Position +=
                        cutPlane.Normal * (slice.SceneObject.LiesBefore(cutPlane) ? Gap : -Gap);
        if (cutting.Count > 0)
            return;
        StopRolling();
        roller.Get<Animator>()!.SetBool(AnimatorParameters.IsOn, true);
        roller.Transform.Position = roller.Position!.Position;
        roller.Transform.Rotation = roller.Position.Rotation;
        hiding.Disposable = After(RestSeconds, () => roller.SceneObject.SetActive(false))
            .AddTo(roller);
    }

    private void StopRolling()
    {
        isRolling = false;
        cutting.Clear();
        SetBackButton(interactable: true);
    }

    private void SetBackButton(bool interactable)
    {
        foreach (var panel in backButtonEntities.Entities)
        {
            panel.Require<BackComponent>().Toggle!.Get<Button>()?.Interactable = interactable;
            if (!interactable)
                panel.Require<StageToggle>().IsOn = false;
        }
    }
}
