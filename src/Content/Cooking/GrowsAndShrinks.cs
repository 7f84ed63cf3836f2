using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;

namespace Saucepan.Content.Cooking;

/// <summary>
/// For a thing that rules switch on and off in plain view: it is drawn growing, and a copy of its look shrinks away. Rules
/// and bodies notice nothing of either.
/// </summary>
internal sealed class GrowsAndShrinks : Behaviour
{
    private const float ShrinkSeconds = .16f;

    private Tween? growth;

    /// <summary>0 for a thing that has an entrance of its own.</summary>
    [Persistent]
    public float GrowSeconds { get; set; } = .2f;

    /// <summary>Unseen, before it grows.</summary>
    [Persistent]
    public float WaitSeconds { get; set; }

    protected override void OnEnable()
    {
        if (GrowSeconds == 0)
            return;
        var parts = Shown(SceneObject).ToList();
        Draw(0);
        growth = ValueTween
            .Of(0, 1, GrowSeconds, Draw)
            .After(WaitSeconds)
            .Eased(Ease.OutQuad)
            .OnKill(() => Draw(1))
            .EndingWith(this);

        void Draw(float size) =>
            DrawnScale.Set(parts, new(MathF.Max(size, .001f)), DrawnScale.BoxAround(parts).Center);
    }

    protected override void OnDisable()
    {
        var wasGrown = growth is not { IsOver: false };
        growth?.Kill();
        // What goes with its parent or its scene leaves nothing behind.
        if (wasGrown && !SceneObject.ActiveSelf)
            LeaveCopy([.. Shown(SceneObject).OfType<MeshRenderer>()]);
    }

    /// <summary>The object itself may be inactive already.</summary>
    private static IEnumerable<Renderer> Shown(SceneObject thing) =>
        thing
            .Components.OfType<Renderer>()
            .Where(static part => part is { Enabled: true, Shape: not null })
            .Concat(thing.Children.Where(static child => child.ActiveSelf).SelectMany(Shown));

    private void LeaveCopy(List<Renderer> parts)
    {
        var box = DrawnScale.BoxAround(parts);
        if (parts.Count == 0 || !World.Picture.Cameras.Any(camera => camera.Frustum.Touches(box)))
            return;
        var copy = new SceneObject("Shrinking");
        copy.Transform.Position = box.Center;
        foreach (var part in parts)
        {
            var look = new SceneObject("Look", copy) { Layer = part.SceneObject.Layer };
            look.Transform.WorldPose = part.Transform.WorldPose;
            look.Add(
                    new MeshRenderer
                    {
                        SharedMesh = part.Shape,
                        SharedMaterial = part.SharedMaterial,
                        SortingOrder = part.SortingOrder,
                        CastsShadow = part.CastsShadow,
                    }
                )
                .Values.CopyFrom(part.Values);
        }
        SceneObject.Scene!.Add(copy);
        copy.Transform.ScaleTo(new(.001f), ShrinkSeconds)
            .Eased(Ease.InQuad)
            .OnComplete(() => copy.Destroy());
    }
}
