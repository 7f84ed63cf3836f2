using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Recipes.Sandwich;

/// <summary>The two halves of a cut bun, from the cut until the top lies on the filling. Each step ends the one before it.</summary>
internal sealed class BreadHalves : IDisposable
{
    private const double FlightSeconds = 1;
    private const float DropHeight = 0.2f;
    private const float MaxTiltDegrees = 15;
    private static readonly TimeSpan PauseAfterCut = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan SettlingTime = TimeSpan.FromSeconds(1.5);

    private readonly CompositeDisposable running = [];
    private readonly BreadComponent bun;
    private readonly SceneObject top;
    private readonly Body topBody;
    private readonly Transform upperTarget;
    private readonly Transform lowerTarget;
    private readonly AbsorberComponent plate;
    private readonly Observable<Unit> foodReturns;
    private bool hasLanded;

    public BreadHalves(
        BreadComponent bun,
        Transform upperTarget,
        Transform lowerTarget,
        AbsorberComponent plate,
        Observable<Unit> foodReturns
    )
    {
        (this.bun, this.upperTarget, this.lowerTarget, this.plate, this.foodReturns) = (
            bun,
            upperTarget,
            lowerTarget,
            plate,
            foodReturns
        );
        (top, Bottom) = (bun.UpperHalfBread!, bun.LowerHalfBread!);
        topBody = top.Get<Body>()!;
        Observable.Timer(PauseAfterCut).Subscribe(_ => FlyApart()).AddTo(running);
    }

    public SceneObject Bottom { get; }

    private Quaternion Level => Turn.Euler(0, bun.Transform.EulerAngles.Y, 0);

    public void Dispose() => running.Dispose();

    /// <summary>The lower half becomes the first thing on the plate.</summary>
    public void Prepare()
    {
        LayOut();
        PutOnPlate(Bottom);
    }

    public void LayOut()
    {
        TakeTopOff();
        (top.Transform.Position, top.Transform.Rotation) = (upperTarget.Position, Level);
        (Bottom.Transform.Position, Bottom.Transform.Rotation) = (lowerTarget.Position, Level);
    }

    /// <summary>The top flies over the filling and drops onto it.</summary>
    public void Close()
    {
        TakeTopOff();
        var above = Bottom.Transform.Position + Vector3.UnitY * DropHeight;
        // Let go inside a tall stack, it would burst it.
        above.Y = MathF.Max(above.Y, plate.StackTop() + 0.01f);
        Run(top.Transform.JumpTo(above, height: 0.03f, jumps: 1, FlightSeconds).OnComplete(Drop));
        // Food that fell beside the plate is brought back late, and belongs under the top.
        foodReturns.Take(1).Subscribe(_ => Close()).AddTo(running);
    }

    /// <summary>For serving, which doesn't wait for the top's flight.</summary>
    public void CloseAtOnce()
    {
        running.Clear();
        if (!hasLanded)
        {
            TakeTopOff();
            top.Transform.Position = Bottom.Transform.Position with { Y = plate.StackTop() };
            MakeTopSolid();
            hasLanded = true;
        }
        Freeze();
        PutOnPlate(top);
    }

    private void FlyApart()
    {
        Run(Bottom.Transform.MoveTo(lowerTarget.Position, FlightSeconds));
        Run(Bottom.Transform.TurnTo(Level, FlightSeconds));
        Run(top.Transform.JumpTo(upperTarget.Position, height: 0.05f, jumps: 1, FlightSeconds));
        Run(top.Transform.TurnTo(Level, FlightSeconds));
    }

    private void Run(Tween tween) => Disposable.Create(() => tween.Kill()).AddTo(running);

    /// <summary>The plate notices only what enters it, and the halves are there before it begins to catch.</summary>
    private void PutOnPlate(SceneObject half)
    {
        if (!plate.Items.Contains(half))
            plate.Items.Add(half);
    }

    private void TakeTopOff()
    {
        running.Clear();
        hasLanded = false;
        topBody.IsKinematic = true;
        top.Layer = LayerUtilities.DefaultLayer;
        top.Get<BoxCollider>()!.Enabled = false;
        plate.Items.Remove(top);
        plate.AllItems.Remove(top);
        top.SetParent(bun.SceneObject);
    }

    private void MakeTopSolid()
    {
        top.Layer = LayerUtilities.FoodLayerBase;
        top.Get<BoxCollider>()!.Enabled = true;
    }

    private void Drop()
    {
        topBody.FrozenAxes = FrozenAxes.None;
        topBody.IsKinematic = false;
        MakeTopSolid();
        Observable
            .EveryUpdate()
            .Where(_ => !topBody.IsKinematic && IsTilted(top.Transform.EulerAngles))
            .Subscribe(_ => Freeze())
            .AddTo(running);
        topBody
            .Contacts.Entered.Take(1)
            .Do(_ => hasLanded = true)
            .Delay(SettlingTime)
            .Subscribe(_ => Freeze())
            .AddTo(running);
    }

    /// <summary>The angles run from 0 to 360, so 359 is a tilt of one degree.</summary>
    private static bool IsTilted(Vector3 angles) =>
        MathF.Abs(MathF.IEEERemainder(angles.X, 360)) > MaxTiltDegrees
        || MathF.Abs(MathF.IEEERemainder(angles.Z, 360)) > MaxTiltDegrees;

    private void Freeze()
    {
        topBody.IsKinematic = true;
        topBody.FrozenAxes =
            FrozenAxes.MoveX | FrozenAxes.MoveY | FrozenAxes.MoveZ | FrozenAxes.Turn;
    }
}
