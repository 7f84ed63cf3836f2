using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Rooms;

/// <summary>The kitchen's stations, each able to live in a scene of its own that is loaded on top of the room.</summary>
internal sealed record Station(Prop Prop, Vector3 Place)
{
    public static readonly Station Fridge = new(Models.Furniture.Fridge.Prop, FloorPlan.Fridge),
        Sink = new(Models.Furniture.Sink.Prop, FloorPlan.Sink),
        CuttingBoard = new(new("CuttingBoard", Worktop), FloorPlan.CuttingBoard),
        Stove = new(Models.Furniture.Stove.Prop, FloorPlan.Stove),
        Oven = new(Models.Furniture.Oven.Prop, FloorPlan.Oven),
        Barbecue = new(Models.Furniture.Barbecue.Prop, FloorPlan.Barbecue),
        JuiceBar = new(Models.Furniture.JuiceBar.Prop, FloorPlan.JuiceBar),
        Island = new(Models.Furniture.Island.Prop, FloorPlan.Island),
        Bin = new(Models.Furniture.Bin.Prop, FloorPlan.Bin);

    public void Build(Scene scene) => Prop.Make(scene, Place);

    private static Part Worktop() =>
        Part.Join(Cabinet.Base(1, 3, Palette.Teal, Palette.Mint), Cabinet.Worktop(1));
}
