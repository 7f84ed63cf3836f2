using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Game.Interaction.Food;

/// <summary>Lets food fall by its own gravity.</summary>
public sealed class GravitySystem : SystemBehaviour
{
    // In the order of the group, so that a step needs no look-ups.
    private readonly List<GravityScaleComponent> gravityScaleComponents = [];
    private readonly List<Body> rigidbodies = [];
    private Group scaledBodies = null!;

    protected override void OnInitialize() =>
        scaledBodies = CreateGroup(typeof(GravityScaleComponent), typeof(Body));

    protected override void OnEnable()
    {
        ForEach(scaledBodies, TakeUp);
        scaledBodies.OnPreRemove.Subscribe(Forget).AddTo(Disposer);
        World.Physics.Stepping += Pull;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        World.Physics.Stepping -= Pull;
        foreach (var body in rigidbodies)
            if (body.IsAlive())
                body.UseGravity = true;
        gravityScaleComponents.Clear();
        rigidbodies.Clear();
    }

    private void TakeUp(IEntity entity)
    {
        var body = entity.Require<Body>();
        gravityScaleComponents.Add(entity.Require<GravityScaleComponent>());
        rigidbodies.Add(body);
        body.UseGravity = false;
    }

    private void Forget(IEntity entity)
    {
        var place = scaledBodies.Entities.IndexOf(entity);
        if (place < 0 || place >= rigidbodies.Count)
            return;
        gravityScaleComponents.RemoveAt(place);
        rigidbodies.RemoveAt(place);
    }

    private void Pull()
    {
        for (var i = 0; i < rigidbodies.Count; i++)
            if (rigidbodies[i].IsAlive())
                rigidbodies[i]
                    .AddAcceleration(PhysicsWorld.Gravity * gravityScaleComponents[i].Scale.Value);
    }
}
