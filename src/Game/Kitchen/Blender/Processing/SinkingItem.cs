using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Kitchen.Blender.Processing;

/// <summary>A piece of food that a run has taken over: it meets nothing, and isn't drawn below the jar's floor.</summary>
internal sealed class SinkingItem
{
    /// <summary>Metres above the target.</summary>
    private const float DoneHeight = .175f;

    private readonly MeshRenderer renderer;

    /// <summary>Of the last step: 1 towards the target, −1 back. 0 once it is done.</summary>
    private int direction = -1;

    public SinkingItem(SceneObject item, FoodProcessorComponent processor)
    {
        Item = item;
        renderer = item.Get<MeshRenderer>()!;
        var values = renderer.Material!.Values;
        values.Set(ShaderValue.Clip, 1);
        values.Set(ShaderValue.Radius, processor.Radius);
        values.Set(ShaderValue.Position, new Vector4(processor.Center.Position, 0));
        // A blended piece brings a switch of its own, which would go before its material's.
        renderer.Values.Clear(ShaderValue.Clip);
        SetTakenOver(true);
    }

    public SceneObject Item { get; }

    /// <summary>Not the pivot: a cut piece keeps that of the whole food, which may lie far above or below it.</summary>
    private Vector3 Middle => renderer.Bounds.Center;

    /// <summary>A whole step down and half a step back in turns, which makes it rattle.</summary>
    /// <returns>How much of it is processed, from 0 to 1.</returns>
    public float Step(Vector3 target, float speed, float startingDistance)
    {
        if (direction == 0 || !Item.IsAlive())
            return 1;
        direction = -direction;
        var steepness = Vector3.Normalize(target - Middle).Y;
        var step = steepness * (direction == 1 ? 1 : -.5f) * speed * Clock.Delta;
        Item.Transform.Position += new Vector3(0, step, 0);
        var height = Middle.Y - target.Y;
        if (height >= DoneHeight)
            return Math.Clamp(1 - height / startingDistance, 0, 1);
        direction = 0;
        return 1;
    }

    /// <summary>Makes it ordinary food again. A run that is still under way counts it as done.</summary>
    public void Release()
    {
        direction = 0;
        if (!Item.IsAlive())
            return;
        renderer.SharedMaterial!.Values.Set(ShaderValue.Clip, 0);
        if (Item.Get<TransformDataComponent>() is { } pose && pose.LocalScale != Vector3.Zero)
            Item.Transform.LocalScale = pose.LocalScale;
        SetTakenOver(false);
    }

    private void SetTakenOver(bool isTakenOver)
    {
        // Shadows are not clipped.
        renderer.CastsShadow = !isTakenOver;
        Item.Get<Body>()!.IsKinematic = isTakenOver;
        foreach (var collider in Item.GetAllInChildren<Collider>(includeInactive: true))
            collider.SceneObject.Layer = isTakenOver
                ? LayerUtilities.IgnorePhysicsLayer
                : LayerUtilities.FoodLayer;
    }
}
