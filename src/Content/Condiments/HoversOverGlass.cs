using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Content.Condiments;

/// <summary>
/// Wherever the finger is on a glass, what it carries hovers over the opening, just above the tallest cream, and stays in
/// view.
/// </summary>
internal sealed class HoversOverGlass : Behaviour, IUpdated
{
    /// <summary>To either side of the glass's middle; what falls from farther out could hit the rim.</summary>
    private const float Reach = .038f;

    /// <summary>Above the worktop.</summary>
    [Persistent]
    public float Height { get; set; } = .31f;

    public void OnUpdate()
    {
        if (
            Get<DragComponent>()
            is not { Release: true, Dragging.Value: true, Target.Value.Transform: { } carried }
        )
            return;
        var foot = FloorPlan.Island + Island.Board;
        carried.Position = carried.Position with
        {
            X = Math.Clamp(carried.Position.X, foot.X - Reach, foot.X + Reach),
            Y = foot.Y + Height,
        };
    }
}
