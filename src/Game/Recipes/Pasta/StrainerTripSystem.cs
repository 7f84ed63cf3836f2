using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>One noodle.</summary>
public sealed class PastaPieceComponent : ComponentBehaviour;

/// <summary>When its toggle is switched on, the strainer brings all pasta to the plate, tips it out, and goes back to the sink.</summary>
public sealed class StrainerTripSystem : SystemBehaviour
{
    private const float FlightSeconds = 1;
    private const float TipSeconds = 0.9f;
    private const float FallSeconds = 0.6f;

    // The strainer's foot, from the plate's: as it arrives, and when it is tipped. Its handles point away from the plate.
    private static readonly Vector3 Arrival = new(-0.2f, 0.2f, 0),
        Pouring = new(-0.09f, 0.25f, 0);
    private static readonly Quaternion Upright = Turn.Euler(0, 90, 0);
    private static readonly Quaternion Tipped = Turn.Euler(0, 0, -135) * Upright;

    private Group absorbers = null!;
    private Group pieces = null!;
    private Sequence? trip;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public StageToggle Toggle { get; init; } = null!;

    public AbsorberComponent Plate { get; init; } = null!;

    /// <summary>Unseen walls over the plate, which make a heap of what falls.</summary>
    public SceneObject Funnel { get; init; } = null!;

    protected override void OnInitialize()
    {
        absorbers = CreateGroup(typeof(AbsorberComponent));
        pieces = CreateGroup(typeof(PastaPieceComponent), typeof(Body));
    }

    protected override void OnEnable()
    {
        Toggle.OnTriggered(Begin).AddTo(Disposer);
        StreamSystem.ProgressionStream.Subscribe(FollowStage).AddTo(Disposer);
    }

    private void FollowStage(StageNavigationEvent e)
    {
        if (trip is not { IsOver: false } || e.State.Step is Step.Step2 or Step.Step3)
            return;
        // The stage list divides the dish right after this event.
        if (e.State.Step == Step.Step4)
            PutRestInto(Plate);
        trip.Kill();
    }

    private void Begin()
    {
        var strainer = absorbers
            .Entities.Select(static entity => entity.Require<AbsorberComponent>())
            .FirstOrDefault(static vessel => vessel.Type == AbsorbType.Strainer);
        if (strainer == null || trip is { IsOver: false } || NotOnPlate().Length == 0)
            return;
        PutRestInto(strainer);
        // Frozen pieces cost next to nothing on the way, and none flies out.
        Freeze(strainer, true);
        var (vessel, plate) = (strainer.Transform, Plate.Transform.Position);
        var home = vessel.WorldPose;
        trip = new Sequence()
            .Append(vessel.JumpTo(plate + Arrival, 0.25f, 1, FlightSeconds).Eased(Ease.OutQuad))
            .Join(vessel.TurnTo(Upright, FlightSeconds))
            .Append(() => Funnel.SetActive(true))
            .Append(() => Freeze(strainer, false))
            .Append(vessel.TurnTo(Tipped, TipSeconds).Eased(Ease.InOutSine))
            .Join(vessel.MoveTo(plate + Pouring, TipSeconds).Eased(Ease.InOutSine))
            .Wait(FallSeconds)
            .Append(() => PutRestInto(Plate))
            .Append(vessel.JumpTo(home.Position, 0.4f, 1, FlightSeconds).Eased(Ease.InQuad))
            .Join(vessel.TurnTo(home.Rotation, FlightSeconds / 2))
            .OnKill(() =>
            {
                Funnel.OrNull()?.SetActive(false);
                vessel.OrNull()?.WorldPose = home;
            })
            .EndingWith(this);
    }

    private static void Freeze(AbsorberComponent vessel, bool isFrozen)
    {
        foreach (var item in vessel.Items)
            item.OrNull()?.Get<Body>()?.IsKinematic = isFrozen;
    }

    private Body[] NotOnPlate() =>
        [
            .. pieces
                .Entities.Select(static piece => piece.Require<Body>())
                .Where(piece =>
                    piece.SceneObject.ActiveInHierarchy && !Plate.Items.Contains(piece.SceneObject)
                ),
        ];

    /// <summary>Whatever missed the vessel, or hasn't reached it yet, is laid on top of what is in it.</summary>
    private void PutRestInto(AbsorberComponent vessel)
    {
        foreach (
            var (i, piece) in NotOnPlate()
                .Where(piece => !vessel.Items.Contains(piece.SceneObject))
                .Index()
        )
        {
            // Along a spiral that narrows upwards.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var radius = 0.07f * (1 - i % 16 / 16f);
            piece.Place(
                vessel.Transform.Position
                    + new Vector3(sin * radius, 0.05f + 0.0005f * i, cos * radius)
            );
            piece.IsKinematic = false;
            piece.Velocity = Vector3.Zero;
            vessel.Items.Add(piece.SceneObject);
        }
    }
}
