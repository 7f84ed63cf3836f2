using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Circles;

/// <summary>Keeps the children of circular layouts on their arcs, and upright while an arc turns.</summary>
public sealed class CircularLayoutSystem : SystemBehaviour
{
    private Group layouts = null!;

    protected override void OnInitialize() =>
        layouts = CreateGroup(typeof(CircularLayoutComponent));

    protected override void OnEnable() =>
        layouts
            .OnAdd()
            .Subscribe(entity => KeepArranged(entity.Require<CircularLayoutComponent>()))
            .AddTo(this);

    private void KeepArranged(CircularLayoutComponent layout)
    {
        layout.rearrangeCommand.Subscribe(_ => Rearrange(layout)).AddTo(Disposer, layout);
        layout.ObserveValues().Subscribe(layout.rearrangeCommand.Publish).AddTo(Disposer, layout);

        var order = new List<SceneObject>();
        var turned = Quaternion.Identity;
        Observable
            .EveryUpdate()
            .Subscribe(_ =>
            {
                var changed = HasChanged(order, layout.SceneObject.Children);
                if (changed)
                    layout.rearrangeCommand.Publish(Unit.Default);
                if (!changed && turned == layout.Transform.LocalRotation)
                    return;
                turned = layout.Transform.LocalRotation;
                KeepUpright(layout);
            })
            .AddTo(Disposer, layout);
    }

    private static void Rearrange(CircularLayoutComponent layout)
    {
        if (layout.Center?.Get<RectTransform>() is not { } center)
            return;
        var children = layout.SceneObject.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Get<RectTransform>() is not { } child)
                continue;
            var degrees = layout.Offset + (layout.IsClockwise ? layout.Angle : -layout.Angle) * i;
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            child.AnchoredPosition =
                center.AnchoredPosition + layout.Distance * new Vector2(-cos, sin);
        }
    }

    private static void KeepUpright(CircularLayoutComponent layout)
    {
        var upright = -layout.Transform.LocalEulerAngles;
        foreach (var child in layout.SceneObject.Children)
            if (child.Get<RectTransform>() != null)
                child.Transform.LocalEulerAngles = upright;
    }

    /// <summary>Whether children came, went or changed places since the last call.</summary>
    private static bool HasChanged(List<SceneObject> order, IReadOnlyList<SceneObject> children)
    {
        var same = order.Count == children.Count;
        for (var i = 0; same && i < order.Count; i++)
            same = order[i] == children[i];
        if (same)
            return false;
        order.Clear();
        order.AddRange(children);
        return true;
    }
}
