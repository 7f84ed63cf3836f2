using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Kitchen.OpenKitchen;

namespace Saucepan.Content.OpenKitchen;

/// <summary>
/// While a hint plays, shows its props and lays its joint's pose over things of the kitchen. They keep their parents and
/// their own animators, and whoever else moves them meanwhile is followed.
/// </summary>
internal sealed class HintPlayer : Component, ILateUpdated
{
    private bool isPlaying;
    private HintedThing[] things = [];

    public Animator Animator { get; init; } = null!;

    public Transform Joint { get; init; } = null!;

    public Renderer[] Props { get; init; } = [];

    /// <inheritdoc cref="StationHint.FindThings"/>
    public Func<SceneObject, SceneObject[]>? FindThings { get; init; }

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
        var found = plays ? FindThings?.Invoke(SceneObject) ?? [] : [];
        things = Array.ConvertAll(found, thing => new HintedThing(thing, found[0]));
    }

    private void Pose(Vector3 move, Quaternion turn)
    {
        foreach (var thing in things)
            thing.Pose(move, turn);
    }

    /// <param name="pivot">All turn about it.</param>
    private sealed class HintedThing(SceneObject thing, SceneObject pivot)
    {
        private readonly Transform transform = thing.Transform;
        private readonly Vector3 arm = thing.Transform.Position - pivot.Transform.Position;
        private (Vector3 Position, Quaternion Rotation) rest;
        private (Vector3 Position, Quaternion Rotation) written;

        public void Pose(Vector3 move, Quaternion turn)
        {
            if (!transform.IsAlive())
                return;
            if (transform.LocalPosition != written.Position || written == default)
                rest.Position = transform.LocalPosition;
            if (transform.LocalRotation != written.Rotation)
                rest.Rotation = transform.LocalRotation;
            var swing = Vector3.Transform(arm, turn) - arm;
            transform.LocalPosition = rest.Position + move + swing;
            transform.LocalRotation = turn * rest.Rotation;
            written = (transform.LocalPosition, transform.LocalRotation);
        }
    }
}
