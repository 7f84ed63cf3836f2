using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Interaction.Areas;

/// <summary>Whatever touches the object gets a kick, once a tick for as long as it touches.</summary>
public abstract class CollisionKick : Behaviour
{
    private readonly CompositeDisposable contacts = [];

    [Persistent]
    public bool IsEnabled { get; set; } = true;

    /// <summary>The bodies that got a kick in this tick.</summary>
    public List<Body> AffectedBodies { get; } = [];

    protected override void OnEnable()
    {
        World.Physics.Stepping += AffectedBodies.Clear;
        foreach (var component in SceneObject.Components)
            if (component is Collider collider)
            {
                collider.Contacts.Entered.Subscribe(TryKick).AddTo(contacts);
                collider.Contacts.Stayed.Subscribe(TryKick).AddTo(contacts);
            }
    }

    protected override void OnDisable()
    {
        World.Physics.Stepping -= AffectedBodies.Clear;
        contacts.Clear();
    }

    protected void TryKick(Collision collision)
    {
        if (!IsEnabled || collision.Other.Body is not { } body || AffectedBodies.Contains(body))
            return;
        AffectedBodies.Add(body);
        Kick(body);
    }

    protected abstract void Kick(Body body);

    protected Vector3 Draw(RangedFloat x, RangedFloat y, RangedFloat z) =>
        new(x.Draw(World.Chance), y.Draw(World.Chance), z.Draw(World.Chance));
}

/// <summary>Pushes, in newtons.</summary>
public sealed class AddCollisionForce : CollisionKick
{
    [Persistent]
    public RangedFloat XForce { get; set; }

    [Persistent]
    public RangedFloat YForce { get; set; }

    [Persistent]
    public RangedFloat ZForce { get; set; }

    public void TryAddForce(Collision collision) => TryKick(collision);

    protected override void Kick(Body body) => body.AddForce(Draw(XForce, YForce, ZForce));
}

/// <summary>Twists, in newton metres.</summary>
public sealed class AddCollisionTorque : CollisionKick
{
    [Persistent]
    public RangedFloat XTorque { get; set; }

    [Persistent]
    public RangedFloat YTorque { get; set; }

    [Persistent]
    public RangedFloat ZTorque { get; set; }

    public void TryAddTorque(Collision collision) => TryKick(collision);

    protected override void Kick(Body body) => body.AddTorque(Draw(XTorque, YTorque, ZTorque));
}
