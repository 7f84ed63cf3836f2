using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Smoothie;

public sealed class StrawComponent : ComponentBehaviour
{
    /// <summary>The tip.</summary>
    [Persistent]
    public Transform? Target;

    public Vector3 StartingLocalPosition;
}

/// <summary>The tip of a straw reaches for the lips of the guest who drinks from its glass, and glides back afterwards.</summary>
public sealed class StrawSystem : SystemBehaviour, IUpdated
{
    private const float StartSmoothTime = .1f;
    private const float LoopSmoothTime = .01f;
    private const float EndSmoothTime = .1f;

    private Group straws = null!;
    private Vector3 followVelocity;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    public void OnUpdate()
    {
        for (var i = 0; i < straws.Entities.Count; i++)
            MoveTip(straws.Entities[i].Require<StrawComponent>());
    }

    protected override void OnInitialize() => straws = CreateGroup(typeof(StrawComponent));

    protected override void OnEnable() =>
        ForEach(
            straws,
            static entity =>
            {
                var straw = entity.Require<StrawComponent>();
                straw.StartingLocalPosition = straw.Target!.LocalPosition;
            }
        );

    private void MoveTip(StrawComponent straw)
    {
        var tip = straw.Target!;
        if (
            NearestEater(straw.Transform.Position) is { } eater
            && SmoothTimeOf(eater, straw) is { } time
        )
            tip.Position = Damping.SmoothDamp(
                tip.Position,
                eater.Lips!.Position,
                ref followVelocity,
                time
            );
        else
            tip.LocalPosition = Damping.SmoothDamp(
                tip.LocalPosition,
                straw.StartingLocalPosition,
                ref followVelocity,
                EndSmoothTime
            );
    }

    private EaterComponent? NearestEater(Vector3 place)
    {
        EaterComponent? nearest = null;
        var shortest = float.MaxValue;
        for (var i = 0; i < SeatedCustomers.Entities.Count; i++)
        {
            var eater = SeatedCustomers.Entities[i].Require<EaterComponent>();
            var distance = Vector3.DistanceSquared(eater.Lips!.Position, place);
            if (distance < shortest)
                (nearest, shortest) = (eater, distance);
        }
        return nearest;
    }

    /// <summary>Null unless the eater drinks from this straw's glass.</summary>
    private static float? SmoothTimeOf(EaterComponent eater, StrawComponent straw)
    {
        if (
            eater.CaughtFood.OrNull() is not { } glass
            || !straw.SceneObject.LiesUnder(glass.SceneObject)
        )
            return null;
        var state = eater.Get<Animator>()!.State(CharacterLayers.Body);
        return state == CharacterStates.DrinkCatch ? StartSmoothTime
            : state == CharacterStates.DrinkConsume ? LoopSmoothTime
            : null;
    }
}
