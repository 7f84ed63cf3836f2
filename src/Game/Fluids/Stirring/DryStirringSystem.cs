using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Game.Fluids.Stirring;

/// <summary>Stirring without water: the spoon is solid and pushes the food about by itself.</summary>
public sealed class DryStirringSystem : StirringSystem
{
    private Group dragItemEntities = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        dragItemEntities = CreateGroup(typeof(DragItemComponent));
    }

    protected override bool Serves(IEntity stirrer) => !stirrer.HasComponent<WaterComponent>();

    protected override Observable<Collider> Meetings(Collider own) =>
        own.Contacts.Entered.Select(static contact => contact.Other);

    protected override void Drag(StirrerComponent stirrer, PointerEvent pointer)
    {
        stirrer.Collider!.Enabled = true;
        if (Aim(pointer) is { } point)
            stirrer.Collider.Transform.Position = point;
    }

    protected override void Release(StirrerComponent stirrer, PointerEvent pointer) =>
        stirrer.Collider!.Enabled = false;

    protected override void Push(StirrerComponent stirrer, Body body)
    {
        if (IsInFinger(body))
            return;
        body.IsKinematic = false;
        EventSystem.Publish(new DraggedIngredientEvent());
    }

    private bool IsInFinger(Body body) =>
        dragItemEntities.Entities.Any(hands => hands.Require<DragItemComponent>().Holds(body));
}
