using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is cut.</summary>
internal sealed class CuttingBoardStation() : Station(CameraTargetTag.Slice, FloorPlan.CuttingBoard)
{
    public override string ScenePath => House.CuttingBoard;

    public override Viewpoint View => Look(from: new(.02f, 1.3f, 1.16f), at: new(.02f, .94f, .2f));

    public override Bounds TouchBox => Standing(.98f, 1.2f, Cabinet.Depth);

    protected override Prop Furniture { get; } = new("Worktop", Worktop);

    protected override Thing[] Things =>
        [
            new(Vessels.Of(AbsorbType.CuttingBoard), new(-.02f, Cabinet.Height, .37f)),
            new(Vessels.Of(AbsorbType.Bowl), new(.34f, Cabinet.Height, .24f)),
            new(Ingredients.Of(FoodType.Carrot), new(-.38f, Cabinet.Height + .04f, .5f), 70),
            new(Ingredients.Of(FoodType.Tomato), new(-.34f, Cabinet.Height + .05f, .34f)),
            new(Ingredients.Of(FoodType.Onion), new(-.4f, Cabinet.Height + .05f, .24f)),
            new(Ingredients.Of(FoodType.Mushroom), new(-.29f, Cabinet.Height + .05f, .2f)),
        ];

    protected override Workplace Workplace => new(Tag, new(1, Cabinet.Height, Cabinet.Depth));

    private static Part Worktop() =>
        Part.Join(Cabinet.Base(1, 3, Palette.Teal, Palette.Mint), Cabinet.Worktop(1));
}
