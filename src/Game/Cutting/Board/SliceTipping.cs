using Saucepan.Engine.Physics;

namespace Saucepan.Game.Cutting.Board;

/// <summary>
/// One new slice on its way to lying face up. It falls away from its food and onto the slice before it, so that they make
/// a fanned row. It is steered by its velocities, and so still bumps into its neighbours.
/// </summary>
internal sealed class SliceTipping
{
    private const int Ticks = 14;

    /// <summary>How much of the remaining way is covered in a second.</summary>
    private const float Gain = 9;

    /// <summary>The cosine of the tilt from which its own weight lays it down.</summary>
    private const float Lying = .9f;

    private readonly Body body;
    private readonly Vector3 localFace;
    private readonly Vector3 place;
    private int ticksLeft = Ticks;

    /// <param name="body">Of a slice whose faces look along its own y.</param>
    /// <param name="way">Level, from where it was cut to where it shall lie.</param>
    /// <param name="hop">Metres a second upwards.</param>
    public SliceTipping(Body body, Vector3 way, float hop)
    {
        (this.body, place) = (body, body.Transform.Position + way);
        var upwards = Vector3.UnitY - Vector3.Normalize(way);
        localFace = Vector3.UnitY;
        if (Vector3.Dot(Face, upwards) < 0)
            localFace = -localFace;
        body.Velocity = Vector3.UnitY * hop;
    }

    private Vector3 Face => body.Transform.TransformDirection(localFace);

    /// <summary>False once it lies, or was cut or taken away.</summary>
    public bool Steer()
    {
        if (ticksLeft-- == 0 || !body.IsActiveAndEnabled || body.IsKinematic)
            return false;
        body.AngularVelocity =
            Face.Y < Lying ? Vector3.Cross(Face, Vector3.UnitY) * Gain : body.AngularVelocity / 2;
        body.Velocity = ((place - body.Transform.Position) * Gain) with { Y = body.Velocity.Y };
        return true;
    }
}
