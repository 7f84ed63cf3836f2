using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Inventory.TrashCan;

/// <summary>The bin. Its entity also has the animator of the lid.</summary>
public sealed class TrashCanComponent : ComponentBehaviour
{
    /// <summary>What it catches is thrown away.</summary>
    [Persistent]
    public AbsorberComponent? Absorber;
}
