using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Presentation.Ui.Circles;

/// <summary>Its object's children stand on an arc around a centre.</summary>
public sealed class CircularLayoutComponent : ComponentBehaviour
{
    /// <summary>Places the children anew.</summary>
    public readonly Signal<Unit> rearrangeCommand = new();

    [Persistent]
    private readonly ReactiveValue<Transform?> center = new();

    [Persistent]
    private readonly ReactiveValue<float> distance = new(475);

    [Persistent]
    private readonly ReactiveValue<float> angle = new(30);

    [Persistent]
    private readonly ReactiveValue<float> offset = new();

    [Persistent]
    private readonly ReactiveValue<bool> isClockwise = new(true);

    public Transform? Center
    {
        get => center.Value;
        set => center.Value = value;
    }

    /// <summary>From the centre to each child.</summary>
    public float Distance
    {
        get => distance.Value;
        set => distance.Value = value;
    }

    /// <summary>From one child to the next, in degrees.</summary>
    public float Angle
    {
        get => angle.Value;
        set => angle.Value = value;
    }

    /// <summary>Where the first child stands, in degrees from the left.</summary>
    public float Offset
    {
        get => offset.Value;
        set => offset.Value = value;
    }

    /// <summary>The children go from the left over the top.</summary>
    public bool IsClockwise
    {
        get => isClockwise.Value;
        set => isClockwise.Value = value;
    }

    /// <summary>Told once now for each of the values above, and at every change of one.</summary>
    public Observable<Unit> ObserveValues() =>
        Observable.Merge(
            angle.AsUnitObservable(),
            distance.AsUnitObservable(),
            offset.AsUnitObservable(),
            center.AsUnitObservable(),
            isClockwise.AsUnitObservable()
        );
}
