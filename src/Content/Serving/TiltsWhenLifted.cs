using Orrin.Scene;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Serving;

/// <summary>A flat portion is seen edge-on at the table, so it turns its top to the child as it rises from the dishware.</summary>
internal sealed class TiltsWhenLifted : ComponentBehaviour, IUpdated
{
    private const float Degrees = 36;

    /// <summary>In metres above the dishware's foot. Any lower, its near edge would dip into the dishware.</summary>
    private const float From = .03f,
        FullAt = .13f;

    private float tilt;

    public void OnUpdate()
    {
        var wanted = Degrees * Shape.Soft(From, FullAt, Transform.LocalPosition.Y);
        if (wanted != tilt)
            Transform.LocalEulerAngles = new(tilt = wanted, 0, 0);
    }
}
