using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>Where pieces land that the child brings to a pan, a bowl or a board, in a loose heap.</summary>
public sealed class InputAnchorComponent : ComponentBehaviour
{
    [Persistent]
    public Transform? InputAnchor { get; set; }

    /// <summary>How far pieces lie apart, along the axes of the world.</summary>
    [Persistent]
    public RangedFloat SpreadX { get; set; }

    [Persistent]
    public RangedFloat SpreadY { get; set; }

    [Persistent]
    public RangedFloat SpreadZ { get; set; }

    /// <summary>Above 0: the heap is round, and the x and z ranges don't count.</summary>
    [Persistent]
    public float Radius { get; set; } = -1;

    /// <summary>What happens to pieces dropped here by a tool. None: nothing.</summary>
    [Persistent]
    public InputAnchorAction? InputAction { get; set; }

    /// <summary>Somewhere in the heap.</summary>
    public Vector3 DrawPlace()
    {
        var chance = World.Chance;
        if (Radius <= 0)
            return InputAnchor!.Position
                + new Vector3(SpreadX.Draw(chance), SpreadY.Draw(chance), SpreadZ.Draw(chance));
        var angle = chance.NextSingle() * MathF.Tau;
        var distance = MathF.Sqrt(chance.NextSingle()) * Radius;
        return InputAnchor!.Position
            + new Vector3(
                distance * MathF.Cos(angle),
                SpreadY.Draw(chance),
                distance * MathF.Sin(angle)
            );
    }
}
