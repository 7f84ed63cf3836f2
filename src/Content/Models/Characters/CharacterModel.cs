using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Models.Characters;

/// <summary>
/// How a character looks. Its parts are described round their joints, in units of <see cref="Unit"/>, looking along +z;
/// of ears, hands and feet only the left one, at +x. <see cref="Make"/> hangs them onto joints that animations move.
/// </summary>
public sealed class CharacterModel
{
    /// <summary>Metres; a character is about five units tall.</summary>
    public const float Unit = .2f;

    /// <summary>The middle of the head above the neck.</summary>
    internal const float HeadHeight = .86f;

    private static readonly Vector3 Hips = new(0, 1.02f, 0);
    private static readonly Vector3 Neck = new(0, 1.42f, .02f);
    private static readonly Vector3 Shoulder = new(.50f, 1.16f, 0);
    private static readonly Vector3 HandAtRest = new(1.02f, .30f, .16f);
    private static readonly Vector3 FootAtRest = new(.42f, .24f, .04f);

    internal static readonly (string Name, int Sign)[] Sides = [("Left", 1), ("Right", -1)];

    private readonly Lazy<CharacterMeshes> meshes;

    public CharacterModel(string name)
    {
        Name = name;
        meshes = new(() => new(this));
    }

    public string Name { get; }

    /// <summary>Round its middle. Where the paint of a piece jumps, the marking gets a sharp border.</summary>
    public required Field Head { get; init; }

    /// <summary>What is too small for the head's grid, like the nose.</summary>
    public Func<Part[]> HeadDetails { get; init; } = () => [];

    /// <summary>Round its root.</summary>
    public required Field Ear { get; init; }

    /// <summary>In the head.</summary>
    public Vector3 EarAt { get; init; }

    /// <summary>Round the hips, up to the neck.</summary>
    public required Field Body { get; init; }

    /// <summary>What it wears on its head, round its foot.</summary>
    public Func<Part>? Hat { get; init; }

    /// <summary>In the head.</summary>
    public Vector3 HatAt { get; init; }

    /// <summary>What is too small for the body's grid: collars, buttons, pockets.</summary>
    public Func<Part[]> BodyDetails { get; init; } = () => [];

    /// <summary>
    /// The joints whose pieces have a <see cref="MeshRenderer"/> of their own, so that mesh and material can be swapped.
    /// Each costs two draw calls, as much as all the rest together.
    /// </summary>
    public IReadOnlyList<string> Changes { get; init; } = [];

    /// <summary>Round its root.</summary>
    public Field? Tail { get; init; }

    /// <summary>From the hips.</summary>
    public Vector3 TailAt { get; init; }

    public required string Fur { get; init; }

    public required string Sleeve { get; init; }

    /// <summary>How much of the arm it covers.</summary>
    public float SleeveLength { get; init; } = .55f;

    public required string Trousers { get; init; }

    /// <summary>How much of the leg they cover.</summary>
    public float TrouserLength { get; init; } = 1;

    public required Field Foot { get; init; }

    /// <summary>Where the eyes are on the face, across and up.</summary>
    public Vector2 Eyes { get; init; } = new(.62f, -.06f);

    public float EyeSize { get; init; } = 1;

    public string Iris { get; init; } = "8A5A48";

    /// <summary>Where the middle of the mouth is on the face.</summary>
    public Vector2 Mouth { get; init; } = new(0, -.46f);

    public float MouthWidth { get; init; } = .27f;

    /// <summary>They show in the open mouth.</summary>
    public bool HasFrontTeeth { get; init; }

    /// <summary>Their colour.</summary>
    public required string Brows { get; init; }

    /// <summary>Above the middle of the eyes.</summary>
    public float BrowHeight { get; init; } = .44f;

    /// <summary>Makes all meshes now, side by side.</summary>
    public void Prepare() => _ = meshes.Value;

    /// <summary>A new character, standing with its feet at the origin; dormant until it gets a parent or a scene.</summary>
    public SceneObject Make()
    {
        var character = new SceneObject(Name);
        var hips = Joint(character, "Hips", Hips);
        var body = Joint(hips, "Body", Vector3.Zero);
        AddFace(Joint(body, "Head", Neck));
        if (Tail != null)
            Joint(body, "Tail", TailAt);

        var limbs = new List<Limb>();
        foreach (var (side, sign) in Sides)
        {
            var arm = new Limb
            {
                Tip = Joint(body, side + "Hand", Mirror(HandAtRest, sign)).Transform,
                Length = 1.35f * Unit,
                StartRadius = .20f * Unit,
                EndRadius = .17f * Unit,
                Bow = Vector3.Normalize(new(sign * .7f, -.7f, -.2f)),
            };
            var leg = new Limb
            {
                Tip = Joint(character, side + "Foot", Mirror(FootAtRest, sign)).Transform,
                IsLeg = true,
                StartRadius = .32f * Unit,
                EndRadius = .23f * Unit,
            };
            limbs.Add(Joint(body, side + "Arm", Mirror(Shoulder, sign)).Add(arm));
            limbs.Add(Joint(hips, side + "Leg", new(sign * .35f, .05f, .02f)).Add(leg));
        }

        var clay = Surfaces.Of(character.World, Surface.Clay);
        character.Add(
            new JointedRenderer
            {
                SharedMesh = meshes.Value.Whole,
                SharedMaterial = clay,
                Joints =
                [
                    .. meshes.Value.Joints.Select(joint => character.FindDeep(joint)!.Transform),
                ],
                Limbs = [.. limbs],
            }
        );
        foreach (var (joint, mesh) in meshes.Value.Changeable)
            character
                .FindDeep(joint)!
                .Add(new MeshRenderer { SharedMesh = mesh, SharedMaterial = clay });
        return character;
    }

    private void AddFace(SceneObject head)
    {
        var face = new Face(Head);
        var up = new Vector3(0, HeadHeight, 0);
        // What doesn't show yet waits behind the face: see Expressions.
        var behind = new Vector3(0, 0, -Expressions.WaitingDepth);
        foreach (var (side, sign) in Sides)
        {
            var place = Eyes with { X = sign * Eyes.X };
            var eye = Head.Front(place);
            var brow = Head.Front(place + new Vector2(-sign * .03f, BrowHeight));
            Turned(side + "Eye", eye, face.Facing(place));
            Turned(side + "Lid", eye + behind, Head.NormalAt(eye));
            Turned(side + "Brow", brow, Head.NormalAt(brow));
            Joint(head, side + "Ear", Mirror(EarAt, sign) + up);
        }
        var lips = Head.Front(Mouth) + up;
        Joint(head, "Smile", lips);
        Joint(head, "Mouth", lips + behind);
        Joint(head, "Tongue", lips + new Vector3(0, -.05f, 0) - Expressions.TongueWay);
        // No expression moves these two, so food can aim at them.
        Joint(head, "LipsAnchor", lips);
        Joint(head, "MouthAnchor", lips + behind);
        if (Hat != null)
            Joint(head, "Hat", HatAt + up);

        void Turned(string joint, Vector3 at, Vector3 facing) =>
            Joint(head, joint, at + up).Transform.LocalRotation = Turn.Look(facing);
    }

    private static Vector3 Mirror(Vector3 left, int sign) => left with { X = left.X * sign };

    private static SceneObject Joint(SceneObject parent, string joint, Vector3 at)
    {
        var made = new SceneObject(joint, parent);
        made.Transform.LocalPosition = at * Unit;
        return made;
    }
}
