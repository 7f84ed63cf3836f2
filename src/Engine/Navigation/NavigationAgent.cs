using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Navigation;

/// <summary>
/// Walks its object to a destination by the shortest way over the floor. It curves round other agents and obstacles,
/// and whatever it is told, it never comes nearer to one than their two radii.
/// </summary>
public sealed class NavigationAgent : NavigationBody, IUpdated
{
    /// <summary>Metres: from how far it begins to curve, and how much room it tries to leave.</summary>
    private const float Foresight = 1.6f,
        Margin = .1f;

    private readonly List<Vector3> corners = [];
    private Vector3? destination;

    [Persistent]
    public NavigationFloor? Floor { get; set; }

    /// <summary>Metres a second.</summary>
    [Persistent]
    public float Speed { get; set; } = 1;

    /// <summary>Metres a second².</summary>
    [Persistent]
    public float Acceleration { get; set; } = 3;

    [Persistent]
    public float TurnDegreesPerSecond { get; set; } = 240;

    /// <summary>For rules that decide who gives way; the lower, the more important.</summary>
    [Persistent]
    public int AvoidancePriority { get; set; } = 50;

    /// <summary>It comes to rest this far from its destination.</summary>
    [Persistent]
    public float StoppingDistance { get; set; } = .05f;

    /// <summary>It stands, and keeps its destination.</summary>
    public bool IsStopped { get; set; }

    public Vector3 Velocity { get; private set; }

    /// <summary>Its own place until one is set. It doesn't set out for one that no way leads to.</summary>
    public Vector3 Destination
    {
        get => destination ?? Transform.Position;
        set
        {
            destination = value;
            Floor?.FindWay(Transform.Position, value, corners);
        }
    }

    /// <summary>Along its way.</summary>
    public float RemainingDistance
    {
        get
        {
            var (length, at) = (0f, Transform.Position);
            foreach (var corner in corners)
                (length, at) = (length + Vector3.Distance(at, corner), corner);
            return length;
        }
    }

    void IUpdated.OnUpdate()
    {
        if (Floor is not { } floor)
            return;
        var change = WantedVelocity(floor) - Velocity;
        var most = Acceleration * Clock.Delta;
        Velocity += change.Length() <= most ? change : Vector3.Normalize(change) * most;
        if (Velocity == Vector3.Zero)
            return;
        Transform.Rotation = Turn.Towards(
            Transform.Rotation,
            Turn.Look(Velocity),
            TurnDegreesPerSecond * Clock.Delta * MathF.Min(1, Velocity.Length() / Speed)
        );
        Step(floor);
    }

    private Vector3 WantedVelocity(NavigationFloor floor)
    {
        var place = Transform.Position;
        while (corners.Count > 1 && !floor.IsLineBlocked(place, corners[1]))
            corners.RemoveAt(0);
        // Giving way has brought a corner between it and its way.
        if (corners.Count > 0 && floor.IsLineBlocked(place, corners[0]))
            floor.FindWay(place, Destination, corners);
        var left = RemainingDistance - StoppingDistance;
        if (IsStopped || left <= 0 || corners[0] == place)
            return Vector3.Zero;
        var pace = MathF.Min(Speed, MathF.Sqrt(Acceleration * left));
        return Curve(floor, Vector3.Normalize(corners[0] - place), MathF.Min(left, Foresight))
            * pace;
    }

    /// <summary>Past the nearest body that lies ahead, on the side that is shorter and has floor.</summary>
    private Vector3 Curve(NavigationFloor floor, Vector3 direction, float reach)
    {
        var place = Transform.Position;
        var right = Vector3.Cross(direction, Vector3.UnitY);
        var wanted = direction;
        foreach (var other in All.Value)
        {
            var offset = other.Transform.Position - place;
            var (ahead, aside) = (Vector3.Dot(offset, direction), Vector3.Dot(offset, right));
            var room = Radius + other.Radius + Margin;
            if (other == this || ahead <= 0 || ahead > reach || MathF.Abs(aside) >= room)
                continue;
            reach = ahead;
            // Straight ahead, everybody keeps right.
            var side = aside > .01f ? -1 : 1;
            if (!floor.Contains(other.Transform.Position + right * side * room))
                side = -side;
            var angle = MathF.Asin(MathF.Min(1, room / offset.Length()));
            wanted = Vector3.Transform(
                Vector3.Normalize(offset),
                Quaternion.CreateFromAxisAngle(Vector3.UnitY, -side * angle)
            );
        }
        return wanted;
    }

    /// <summary>A step that is barred slides along what bars it: the least turn that is free wins.</summary>
    private void Step(NavigationFloor floor)
    {
        for (var degrees = 0; degrees < 90; degrees = degrees > 0 ? -degrees : 10 - degrees)
        {
            var step = Vector3.Transform(Velocity * Clock.Delta, Turn.Euler(0, degrees, 0));
            var next = Transform.Position + step * MathF.Cos(float.DegreesToRadians(degrees));
            if (IsFree(floor, next))
            {
                Transform.Position = next;
                return;
            }
        }
    }

    /// <summary>Who is too near already may still move away.</summary>
    private bool IsFree(NavigationFloor floor, Vector3 next)
    {
        foreach (var other in All.Value)
        {
            var apart = Vector3.Distance(next, other.Transform.Position);
            if (
                other != this
                && apart < Radius + other.Radius
                && apart < Vector3.Distance(Transform.Position, other.Transform.Position)
            )
                return false;
        }
        return floor.Contains(next);
    }
}
