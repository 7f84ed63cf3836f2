namespace Saucepan.Game.Interaction.Tools;

/// <summary>Tools of which only one can count as released: a new release takes the others' back.</summary>
public sealed class DragGroup : ComponentBehaviour
{
    public List<DragComponent> DragComponents { get; } = [];
}
