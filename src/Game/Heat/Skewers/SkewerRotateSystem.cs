/*
 * Turns the barbecue's stick and the absorbed food as one. SetUp wires each pair of barbecue and
 * rotator: drags on the crank and, while it is not held, the updates both end in Rotate, which
 * turns the stick and then carries the food round the same axis. Drags also publish an event.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Heat.Skewers;

/// <summary>The barbecue's skewer turns with its food: by itself over the fire, and by the crank.</summary>
public sealed class SkewerRotateSystem : SystemBehaviour
{
    /// <summary>Degrees for each step of a finger that goes straight up or down.</summary>
    private const float RotateSpeed = 10;

    /// <summary>Degrees a tick.</summary>
    private const float AutoRotateSpeed = 1;

    private Group barbecues = null!;
    private Group rotators = null!;

    protected override void OnInitialize()
    {
        barbecues = CreateGroup(typeof(BarbecueComponent));
        rotators = CreateGroup(typeof(SkewerRotateComponent));
    }

    protected override void OnEnable() =>
        ForEach(barbecues, barbecue => ForEach(rotators, rotator => SetUp(barbecue, rotator)));

    private void SetUp(IEntity station, IEntity tool)
    {
        var barbecue = station.Require<BarbecueComponent>();
        var rotator = tool.Require<SkewerRotateComponent>();
        var absorber = barbecue.SceneObject.GetInChildren<AbsorberComponent>()!;
        var stick = rotator.SceneObject.Children[0].Transform;
        var crank = rotator.SkewerRocker!.SinglePointer();
        // Shared by the handlers below. It stays true under a finger that rests, so the stick then
        // stands still.
        var isHeld = false;
        crank.Down.Subscribe(_ => isHeld = true).AddTo(Disposer, barbecue, rotator);
        crank.Up.Subscribe(_ => isHeld = false).AddTo(Disposer, barbecue, rotator);
        // Put away under the finger, it never hears it lift.
        rotator
            .SceneObject.Activity()
            .Deactivated.Subscribe(_ => isHeld = false)
            .AddTo(Disposer, barbecue, rotator);
        // A zero delta has no direction: normalising it would give NaN and spoil the rotations.
        crank
            .Drag.Where(static drag => drag.Delta != Vector2.Zero)
            .Subscribe(drag =>
            {
                // Direction counts, not speed: (3, 4) normalises to (0.6, 0.8) and turns 8
                // degrees, as does (30, 40). A level drag turns 0.
                Rotate(stick, absorber, RotateSpeed * Vector2.Normalize(drag.Delta).Y);
                EventSystem.Publish(new BBQSkewerRotateEvent());
            })
            .AddTo(Disposer, barbecue, rotator);
        Observable
            .EveryUpdate()
            .Where(_ => !isHeld && barbecue.IsOpen.Value && rotator.SceneObject.ActiveInHierarchy)
            .Subscribe(_ => Rotate(stick, absorber, AutoRotateSpeed))
            .AddTo(Disposer, barbecue, rotator);
    }

    private static void Rotate(Transform stick, AbsorberComponent absorber, float degrees)
    {
        var turn = Turn.About(-stick.Forward, degrees);
        stick.Rotation = Quaternion.Normalize(turn * stick.Rotation);
        for (var i = 0; i < absorber.Items.Count; i++)
        {
            // An item that was destroyed or has no body is skipped, and the rest still turn.
            if (absorber.Items[i].OrNull()?.Get<Body>() is not { } body)
                continue;
            var piece = body.Transform;
            piece.Rotation = Quaternion.Normalize(turn * piece.Rotation);
            // The piece's offset from the stick must swing by the same turn, or it would only spin
            // in place.
            body.Place(stick.Position + Vector3.Transform(piece.Position - stick.Position, turn));
        }
    }
}
