using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Content.Condiments;

/// <summary>Wherever the finger is on a glass, what it carries hovers just above the tallest cream, and stays in view.</summary>
internal sealed class HoversOverGlass : Behaviour, IUpdated
{
    /// <summary>Above the worktop.</summary>
    [Persistent]
    public float Height { get; set; } = .31f;

    public void OnUpdate()
    {
        if (
            Get<DragComponent>() is
            { Release: true, Dragging.Value: true, Target.Value: { } carried }
        )
            carried.Transform.Position = carried.Transform.Position with
            {
                Y = (FloorPlan.Island + Island.Board).Y + Height,
            };
    }
}
