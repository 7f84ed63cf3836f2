using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Game.Kitchen.Blender.Processing;

/// <summary>
/// Gives dropped pieces to the jar before they land in it. At their full size, and still bumping into each other, large
/// ones would burst out of it.
/// </summary>
public sealed class JarDropAction(AbsorberComponent jar) : InputAnchorAction
{
    public override void Execute(
        InputAnchorComponent inputAnchorComponent,
        Transform target,
        float duration
    )
    {
        var pieces = target.SceneObject.Children.ToArray();
        base.Execute(inputAnchorComponent, target, duration);
        foreach (var piece in pieces.Except(jar.Items))
            jar.Items.Add(piece);
    }
}
