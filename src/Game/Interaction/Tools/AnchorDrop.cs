using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Game.Interaction.Tools;

/// <summary>A thing let go over an anchor is given to it, once the tool has lost its target.</summary>
internal sealed class AnchorDrop(DragComponent tool)
{
    private Transform? dropped;
    private InputAnchorComponent? anchor;

    public void Note(SceneObject? hit)
    {
        if (!hit.IsAlive() || tool.Target.Value.OrNull() is not { Children.Count: > 0 } target)
            return;
        anchor = hit.Get<InputAnchorComponent>();
        dropped = anchor == null ? null : target.Transform;
    }

    public void Follow(SceneObject? target)
    {
        if (target != null || anchor == null || dropped == null)
            return;
        if (dropped.IsAlive())
            anchor.InputAction?.Execute(anchor, dropped, 0.2f);
        dropped = null;
    }
}
