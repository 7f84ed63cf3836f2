/*
 * Describes the kitchen's stations as data and turns one of them into scene objects. A station
 * names its furniture, its place in the world and the loose things on it, whose positions are
 * relative to that place; optional properties add a workplace, a built-in vessel or a door that
 * follows the camera. Prepare readies the models, and Build makes the furniture, fits it out, adds
 * it to the scene and then sets the things around it. The static fields hold the actual layout,
 * taking most measures from the furniture models so that things keep resting on them.
 */
using Saucepan.Content.Animators;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Rooms;

/// <summary>
/// One of the kitchen's stations with the cookware that stands on it. Each can live in a scene of its own that is loaded
/// on top of the room.
/// </summary>
internal sealed record Station(Prop Furniture, Vector3 Place, params Station.Thing[] Things)
{
    /// <summary>Something loose that belongs to the station.</summary>
    /// <param name="At">Relative to the station.</param>
    public sealed record Thing(IMakeable What, Vector3 At, float TurnedY = 0);

    /// <summary>Where its worktop can be used.</summary>
    public Workplace? Workplace { get; init; }

    /// <summary>The furniture catches food itself, or a piece of it does.</summary>
    public (AbsorbType Type, string Piece)? BuiltIn { get; init; }

    /// <summary>Its door opens while the camera is at this viewpoint.</summary>
    public (AnimatorController Door, CameraTargetTag Tag)? OpensAt { get; init; }

    /// <summary>
    /// Within this record the field's name hides the model class of the same name, so the model is
    /// reached through Models.Furniture. The same goes for the other stations named like their
    /// model.
    /// </summary>
    public static readonly Station Fridge = new(Models.Furniture.Fridge.Prop, FloorPlan.Fridge)
    {
        OpensAt = (Doors.Fridge, CameraTargetTag.Fridge),
    };

    /// <summary>
    /// With a single thing its type is spelled out, because a bare new(...) would be taken for the
    /// whole params array and not compile.
    /// </summary>
    public static readonly Station Sink = new(
        Models.Furniture.Sink.Prop,
        FloorPlan.Sink,
        new Thing(Vessels.Of(AbsorbType.Strainer), Models.Furniture.Sink.Basin)
    );

    /// <summary>
    /// The board and the bowl sit right at the worktop's height. The food is set .04 to .05 higher,
    /// and its x stays within half the worktop's width of 1, the furthest being the onion at -.4.
    /// </summary>
    public static readonly Station CuttingBoard = new(
        new("Worktop", Worktop),
        FloorPlan.CuttingBoard,
        new(Vessels.Of(AbsorbType.CuttingBoard), new(-.02f, Cabinet.Height, .37f)),
        new(Vessels.Of(AbsorbType.Bowl), new(.34f, Cabinet.Height, .24f)),
        new(Ingredients.Of(FoodType.Carrot), new(-.38f, Cabinet.Height + .04f, .5f), 70),
        new(Ingredients.Of(FoodType.Tomato), new(-.34f, Cabinet.Height + .05f, .34f)),
        new(Ingredients.Of(FoodType.Onion), new(-.4f, Cabinet.Height + .05f, .24f)),
        new(Ingredients.Of(FoodType.Mushroom), new(-.29f, Cabinet.Height + .05f, .2f))
    )
    {
        // The width of 1 repeats the one given to Cabinet in Worktop, so the two have to change
        // together.
        Workplace = new(CameraTargetTag.Slice, new(1, Cabinet.Height, Cabinet.Depth)),
    };

    /// <summary>
    /// The pan and the pot take their spots from the stove's model and are turned by -50 and 15
    /// degrees.
    /// </summary>
    public static readonly Station Stove = new(
        Models.Furniture.Stove.Prop,
        FloorPlan.Stove,
        new(Vessels.Of(AbsorbType.Pan), Models.Furniture.Stove.Burner, -50),
        new(Vessels.Of(AbsorbType.Pot), Models.Furniture.Stove.Trivet, 15)
    )
    {
        Workplace = new(
            CameraTargetTag.Stove,
            new(Models.Furniture.Stove.Width, Cabinet.Height, Cabinet.Depth)
        ),
    };

    /// <summary>
    /// The vessel is lifted .006 above the rack, which keeps their surfaces from coinciding.
    /// </summary>
    public static readonly Station Oven = new(
        Models.Furniture.Oven.Prop,
        FloorPlan.Oven,
        new Thing(
            Vessels.Of(AbsorbType.Oven),
            Models.Furniture.Oven.Rack + new Vector3(0, .006f, 0)
        )
    )
    {
        OpensAt = (Doors.Oven, CameraTargetTag.Oven),
    };

    public static readonly Station Barbecue = new(
        Models.Furniture.Barbecue.Prop,
        FloorPlan.Barbecue,
        new Thing(Vessels.Of(AbsorbType.BBQ), Models.Furniture.Barbecue.Rim)
    );

    /// <summary>
    /// The blender is a piece of the furniture, so it is not listed among the things; Build looks
    /// it up by this name.
    /// </summary>
    public static readonly Station JuiceBar = new(
        Models.Furniture.JuiceBar.Prop,
        FloorPlan.JuiceBar
    )
    {
        BuiltIn = (AbsorbType.Blender, "Blender"),
    };

    public static readonly Station Island = new(
        Models.Furniture.Island.Prop,
        FloorPlan.Island,
        new(Vessels.Of(AbsorbType.Plate), Models.Furniture.Island.Board),
        new(Tools.Salt, new(.3f, Models.Furniture.Island.Height, .2f)),
        new(Tools.Ketchup, new(.42f, Models.Furniture.Island.Height, .26f))
    )
    {
        // The usable area covers the island's full size, and unlike the cutting board and the
        // stove it is declared to have no wall.
        Workplace = new(
            CameraTargetTag.Recipe,
            new(
                Models.Furniture.Island.Width,
                Models.Furniture.Island.Height,
                Models.Furniture.Island.Depth
            )
        )
        {
            HasWall = false,
        },
    };

    public static readonly Station Bin = new(Models.Furniture.Bin.Prop, FloorPlan.Bin)
    {
        BuiltIn = (AbsorbType.TrashCan, ""),
        OpensAt = (Doors.Bin, CameraTargetTag.TrashBin),
    };

    /// <summary>
    /// Covers the furniture and the loose things, one after the other; a vessel in BuiltIn is not
    /// among them.
    /// </summary>
    public void Prepare()
    {
        Furniture.Prepare();
        foreach (var thing in Things)
            thing.What.Prepare();
    }

    public void Build(Scene scene)
    {
        var furniture = Put(Furniture, Place, 0);
        // When no piece has that name, the furniture as a whole becomes the vessel.
        if (BuiltIn is { } vessel)
            Vessels.Of(vessel.Type).Furnish(furniture.FindDeep(vessel.Piece) ?? furniture);
        if (OpensAt is { } watched)
            Doors.OpenAt(furniture, watched.Door, watched.Tag);
        // The vessel and the door are attached before this, so the furniture enters the scene
        // complete.
        scene.Add(furniture);
        Workplace?.Build(scene, Place);
        // Things are added beside the furniture, not under it. Adding the offset to Place is
        // enough because the furniture is put down with a turn of 0.
        foreach (var thing in Things)
            scene.Add(Put(thing.What, Place + thing.At, thing.TurnedY));
    }

    /// <summary>
    /// The object has no parent yet, so the local position is its place in the world. The turn is
    /// in degrees around the upright axis.
    /// </summary>
    private static SceneObject Put(IMakeable what, Vector3 place, float turnedY)
    {
        var made = what.Make();
        made.Transform.LocalPosition = place;
        made.Transform.LocalEulerAngles = new(0, turnedY, 0);
        return made;
    }

    private static Part Worktop() =>
        Part.Join(Cabinet.Base(1, 3, Palette.Teal, Palette.Mint), Cabinet.Worktop(1));
}
