/*
 * Keeps a group, built once in OnInitialize, of the entities that have both a colour and a food
 * type.
 */
using Saucepan.Game.Dish;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Kitchen.Blender.Pieces;

/// <summary>Gathers all food that has a colour.</summary>
public sealed class PieceColorSystem : SystemBehaviour
{
    public Group PieceColorEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        PieceColorEntities = CreateGroup(typeof(ColorComponent), typeof(FoodTypeComponent));
}
