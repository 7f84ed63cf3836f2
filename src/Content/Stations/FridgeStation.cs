/*
 * Builds the fridge's scene, in which the door, the ring of shelves and the guest pad are each
 * made by a class of their own. The base class places the fridge; Build finds it by name, gives it
 * its door and shelves, and then adds the systems for opening, dragging and sound. Prepare readies
 * the ring and the pad along with the furniture, ahead of Build.
 */
using Orrin.Scene;
using Saucepan.Content.FridgeContents;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Kitchen.Fridge.Taking;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where the child fetches food.</summary>
internal sealed class FridgeStation() : Station(CameraTargetTag.Fridge, FloorPlan.Fridge)
{
    public override string ScenePath => House.Fridge;

    /// <summary>The picture ends above and below within the cold room, also with the wider lens of a narrow window.</summary>
    public override Viewpoint View => Look(new(0, 1.1f, Fridge.Body), 0, 1.12f);

    public override Bounds TouchBox => Standing(Fridge.Width, Fridge.Height, Cabinet.Depth);

    protected override StationHint Hint => StationHints.Peek;

    protected override Prop Furniture => Fridge.Prop;

    /// <summary>
    /// Food is carried .28 in front of the fridge's body, at a height of .3.
    /// </summary>
    protected override Workplace Workplace =>
        new(Tag, new(Fridge.Width, Fridge.Floor, Fridge.Body), new(0, Fridge.Floor + .1f, .4f))
        {
            HasHands = false,
            Solids = [Fridge.RightWall],
            CarryHeight = .3f,
            // Food on its way to the trays passes before the bottles in the door.
            CarryBack = Fridge.Body + .28f,
        };

    public override void Register(World world)
    {
        base.Register(world);
        FridgeSounds.Register(world.Sounds);
    }

    public override void Prepare()
    {
        base.Prepare();
        ShelfRing.Prepare();
        GuestPad.Prepare();
    }

    public override void Build(Scene scene)
    {
        base.Build(scene);
        var fridge = scene.Find(Fridge.Prop.Name)!;
        // The door goes on first, so ShelfRing.Build receives a fridge that already has it.
        FridgeDoor.AddTo(fridge);
        ShelfRing.Build(scene, fridge);
        fridge.Add<EntityBehaviour>();
        GuestPad.Build(scene);

        var systems = scene.Add("FridgeSystems");
        systems.Add<FridgeOpenCloseSystem>();
        systems.Add<DragFridgeSystem>();
        // The humming template is made on the spot, so no resource key has to be registered for
        // it.
        systems.Add(new FridgeAudioSystem { FridgeAudioTemplate = FridgeSounds.MakeHumming() });
    }
}
