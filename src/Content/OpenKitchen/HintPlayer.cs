using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Kitchen.OpenKitchen;

namespace Saucepan.Content.OpenKitchen;

/// <summary>
/// While a hint plays, shows its props and lays its joint's pose over a thing of the kitchen. The thing keeps its
/// parent and its own animator, and whoever else moves it meanwhile is followed.
/// </summary>
internal sealed class HintPlayer : Component, ILateUpdated
{
    private bool isPlaying;
    private Transform? thing;
    private (Vector3 Position, Quaternion Rotation) rest;
    private (Vector3 Position, Quaternion Rotation) written;

    public Animator Animator { get; init; } = null!;

    public Transform Joint { get; init; } = null!;

    public Renderer[] Props { get; init; } = [];

    public Func<SceneObject, SceneObject?>? FindThing { get; init; }

    public void OnLateUpdate()
    {
        var plays =
            Animator.Enabled
            && Animator.CurrentState(0).FullPathHash == OpenKitchenHintStates.Enabling;
        if (plays != isPlaying)
            Switch(plays);
        if (plays)
            Pose(Joint.LocalPosition, Joint.LocalRotation);
    }

    private void Switch(bool plays)
    {
        isPlaying = plays;
        foreach (var prop in Props)
            prop.Enabled = plays;
        Pose(Vector3.Zero, Quaternion.Identity);
        thing = plays ? FindThing?.Invoke(SceneObject)?.Transform : null;
        written = default;
    }

    private void Pose(Vector3 move, Quaternion turn)
    {
        if (!thing.IsAlive())
            return;
        if (thing.LocalPosition != written.Position || written == default)
            rest.Position = thing.LocalPosition;
        if (thing.LocalRotation != written.Rotation)
            rest.Rotation = thing.LocalRotation;
        (thing.LocalPosition, thing.LocalRotation) = (rest.Position + move, turn * rest.Rotation);
        written = (thing.LocalPosition, thing.LocalRotation);
    }
}
