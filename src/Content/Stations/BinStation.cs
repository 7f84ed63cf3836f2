/*
 * Builds the bin, which always stands in the kitchen because it names no scene path. The base
 * class furnishes the bin itself as the vessel, so Build takes the absorber straight from it and
 * adds the lid's animator, the touch answer and the trash component. It then sets where food
 * starts and where it is swallowed, and gives the TrashCanSystem a cloud template and a parent at
 * the rim. Prepare asks for the cloud's pictures beforehand.
 */
using Saucepan.Content.Animators;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Inventory.TrashCan;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>Where food is thrown away.</summary>
internal sealed class BinStation() : Station(CameraTargetTag.TrashBin, FloorPlan.Bin)
{
    public override Viewpoint View => Look(new(0, Bin.Height - .02f, -.03f), 48, 1.4f);

    /// <summary>
    /// Centred on the station's place, unlike a Standing box, which lies in front of it. The half
    /// sizes make it .6 wide and .56 deep, from the ground up to .7.
    /// </summary>
    public override Bounds TouchBox => new(Above(Place, .35f), new(.3f, .35f, .28f));

    protected override Prop Furniture => Bin.Prop;

    protected override (AbsorbType Type, string Piece)? BuiltIn => (AbsorbType.TrashCan, "");

    protected override Workplace Workplace =>
        new(Tag, new(.2f, .1f, .1f), new(0, Bin.Height, 0))
        {
            HasWall = false,
            HasHands = false,
            CarryHeight = Bin.Height - .1f,
            CarryBack = -.25f,
            CarrySide = .48f,
        };

    public override void Prepare()
    {
        base.Prepare();
        // The results are dropped, since only the early request matters. The names must match
        // those in MakeCloud.
        _ = (PictureOf("cloud"), PictureOf("puff"));
    }

    public override void Build(Scene scene)
    {
        base.Build(scene);
        var bin = scene.Find(Bin.Prop.Name)!;
        var absorber = bin.Get<AbsorberComponent>()!;
        bin.Add(new Animator { Controller = BinLid.Controller });
        DrawnTouchAnswer.AddToVessel(bin, TouchSounds.Pop);
        bin.Add(new TrashCanComponent { Absorber = absorber });

        // Food starts above the rim and is swallowed well below it, so that the child sees it fall in.
        var depth = Bin.Height - Bin.Hollow.FloorHeight;
        // For a depth of .5 food starts .58 to .64 up, which is .08 to .14 above the rim. Inactive
        // objects are searched too, because the anchor works only while the camera is here.
        bin.GetInChildren<InputAnchorComponent>(includeInactive: true)!.SpreadY = new(
            depth + .08f,
            depth + .14f
        );
        // For a depth of .5 this is .35 down.
        absorber.InteractionArea.Value!.LocalPosition = new(0, -depth * .7f, 0);

        var rim = new SceneObject("Rim", bin).Transform;
        rim.LocalPosition = new(0, Bin.Height, .04f);
        var systems = scene.Add("TrashCan");
        systems.Add(new TrashCanSystem { SmokeTemplate = MakeCloud(), ParticleParent = rim });
        systems.Add<TrashCanAudioSystem>();
    }

    /// <summary>One fat cloud that swells, rises and shrinks away, and little ones that fly off it.</summary>
    private static SceneObject MakeCloud()
    {
        var cloud = Puffs("Cloud", "cloud", count: 1, size: .44f, speed: 0);
        Puffs("Puffs", "puff", count: 7, size: (.05f, .09f), speed: (.28f, .36f))
            .SetParent(cloud, keepWorldPose: false);
        // Turns the template to face upwards; the little puffs are its child and turn with it.
        cloud.Transform.Rotation = Turn.Look(Vector3.UnitY);
        return cloud;
    }

    private static Texture PictureOf(string drawing) => Drawings.Get(drawing).At(384, 384, 1);

    /// <summary>
    /// With an emission rate of 0 the burst alone makes the particles, and its .26 must stay within
    /// the Duration of .4. A single particle starts in the centre, several on a ring. The curve
    /// scales the start size: the cloud of .44 begins at .088, swells to .462 and ends at 0.
    /// </summary>
    private static SceneObject Puffs(
        string name,
        string drawing,
        int count,
        Spread size,
        Spread speed
    )
    {
        var puffs = new SceneObject(name);
        puffs.Add(
            new ParticleSystem
            {
                SharedMaterial = new(name) { Texture = PictureOf(drawing) },
                Loops = false,
                PlaysOnEnable = false,
                Duration = .4f,
                EmissionRate = 0,
                // When the lid opens again.
                Bursts = [new(.26f, count)],
                EmissionShape = { Kind = EmissionKind.Ring, Radius = count > 1 ? .1f : 0 },
                StartLifetime = 1,
                StartSpeed = speed,
                StartSize = size,
                SizeOverLifetime = [.2f, 1.05f, .96f, 1, 1, .85f, 0],
                Gravity = -.3f,
            }
        );
        return puffs;
    }
}
