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
    private const float HeadHeight = .86f;

    private static readonly Vector3 Hips = new(0, 1.02f, 0);
    private static readonly Vector3 Neck = new(0, 1.42f, .02f);
    private static readonly Vector3 Shoulder = new(.50f, 1.16f, 0);
    private static readonly Vector3 HandAtRest = new(1.02f, .30f, .16f);
    private static readonly Vector3 FootAtRest = new(.42f, .24f, .04f);

    /// <summary>By the name of the joint that shows them.</summary>
    private readonly Lazy<Dictionary<string, Lazy<Mesh>>> meshes;

    public CharacterModel(string name)
    {
        Name = name;
        meshes = new(Describe);
    }

    public string Name { get; }

    /// <summary>Round its middle, with muzzle and nose.</summary>
    public required Field Head { get; init; }

    /// <summary>Round its root.</summary>
    public Field? Ear { get; init; }

    /// <summary>In the head.</summary>
    public Vector3 EarAt { get; init; }

    /// <summary>Round the hips, up to the neck.</summary>
    public required Field Body { get; init; }

    /// <summary>What it wears on its head, round its foot.</summary>
    public Field? Hat { get; init; }

    /// <summary>In the head.</summary>
    public Vector3 HatAt { get; init; }

    /// <summary>Small things sewn onto the body, which need a finer grid than the body itself.</summary>
    public IReadOnlyList<Field> Badges { get; init; } = [];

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

    /// <summary>Makes all meshes now, side by side.</summary>
    public void Prepare() => Parallel.ForEach(meshes.Value.Values, mesh => _ = mesh.Value);

    /// <summary>A new character, standing with its feet at the origin; dormant until it gets a parent or a scene.</summary>
    public SceneObject Make()
    {
        var character = new SceneObject(Name);
        var hips = Joint(character, "Hips", Hips);
        var body = Joint(hips, "Body", Vector3.Zero);
        var head = Joint(body, "Head", Neck);
        var face = new Face(Head);
        foreach (var (side, sign) in Sides)
        {
            var eye = Joint(head, side + "Eye", Up(face.At(sign * Eyes.X, Eyes.Y)));
            eye.Transform.LocalRotation = Turn.Look(face.Facing(sign * Eyes.X, Eyes.Y));
            if (Ear != null)
                Joint(head, side + "Ear", Up(Mirror(EarAt, sign)));
        }
        Joint(head, "Smile", Up(face.At(Mouth.X, Mouth.Y)));
        // The open mouth waits behind the face: see Expressions.
        var mouth = Joint(head, "Mouth", Up(face.At(Mouth.X, Mouth.Y)));
        mouth.Transform.LocalPosition -= new Vector3(0, 0, Expressions.MouthDepth * Unit);
        if (Hat != null)
            Joint(head, "Hat", Up(HatAt));
        if (Tail != null)
            Joint(body, "Tail", TailAt);

        foreach (var (side, sign) in Sides)
        {
            var hand = Joint(body, side + "Hand", Mirror(HandAtRest, sign));
            var arm = Joint(body, side + "Arm", Mirror(Shoulder, sign));
            AddLimb(arm, hand, Fur, 1.35f, .20f, .17f, new(sign * .7f, -.7f, -.2f));
            var sleeve = AddLimb(arm, hand, Sleeve, 1.35f, .25f, .22f, new(sign * .7f, -.7f, -.2f));
            sleeve.Cover = SleeveLength;
            sleeve.CastsShadow = false; // the arm in it does

            var foot = Joint(character, side + "Foot", Mirror(FootAtRest, sign));
            var leg = Joint(hips, side + "Leg", new(sign * .35f, .05f, .02f));
            AddLimb(leg, foot, Fur, 0, .33f, .23f, default).IsLeg = true;
            var trousers = AddLimb(leg, foot, Trousers, 0, .37f, .28f, default);
            trousers.IsLeg = true;
            trousers.Cover = TrouserLength;
            trousers.CastsShadow = false;
        }
        return character;

        Vector3 Up(Vector3 onHead) => onHead + new Vector3(0, HeadHeight, 0);
    }

    private static readonly (string Name, int Sign)[] Sides = [("Left", 1), ("Right", -1)];

    private static Vector3 Mirror(Vector3 left, int sign) => left with { X = left.X * sign };

    private SceneObject Joint(SceneObject parent, string joint, Vector3 at)
    {
        var made = new SceneObject(joint, parent);
        made.Transform.LocalPosition = at * Unit;
        if (meshes.Value.TryGetValue(joint, out var mesh))
            made.Add(
                new MeshRenderer
                {
                    SharedMesh = mesh.Value,
                    SharedMaterial = Surfaces.Of(made.World, Surface.Clay),
                    // Within the head's own shadow.
                    CastsShadow = joint is not ("LeftEye" or "RightEye" or "Smile" or "Mouth"),
                }
            );
        return made;
    }

    private static LimbRenderer AddLimb(
        SceneObject root,
        SceneObject tip,
        string color,
        float length,
        float startRadius,
        float endRadius,
        Vector3 bow
    ) =>
        root.Add(
            new LimbRenderer
            {
                SharedMaterial = new Material("Cloth") { Color = Color.Hex(color) },
                Tip = tip.Transform,
                Length = length * Unit,
                StartRadius = startRadius * Unit,
                EndRadius = endRadius * Unit,
                Bow = bow == default ? bow : Vector3.Normalize(bow),
            }
        );

    private Dictionary<string, Lazy<Mesh>> Describe()
    {
        var face = new Face(Head);
        var eye = new Lazy<Mesh>(() => Joined(Face.Eye(EyeSize, Iris)));
        var all = new Dictionary<string, Lazy<Mesh>>
        {
            ["Head"] = new(() =>
                Sculpted(Head.At(0, HeadHeight, 0), .066f, face.Lids(Eyes, EyeSize, HeadHeight))
            ),
            ["LeftEye"] = eye,
            ["RightEye"] = eye,
            ["Smile"] = new(() => Joined(face.Smile(Mouth, MouthWidth))),
            ["Mouth"] = new(() => Joined(face.OpenMouth(Mouth, MouthWidth))),
            ["Body"] = new(() =>
                Sculpted(
                    Body,
                    .07f,
                    [.. Badges.Select(badge => Part.Of(badge, Cells(badge, .044f)))]
                )
            ),
        };
        AddPair("Hand", Mitten());
        AddPair("Foot", Foot);
        if (Ear != null)
            AddPair("Ear", Ear);
        if (Hat != null)
            all["Hat"] = new(() => Sculpted(Hat, .05f));
        if (Tail != null)
            all["Tail"] = new(() => Sculpted(Tail, .07f));
        return all;

        void AddPair(string joint, Field left)
        {
            all["Left" + joint] = new(() => Sculpted(left, .06f));
            all["Right" + joint] = new(() => Sculpted(left.Mirrored(), .06f));
        }
    }

    private Field Mitten() =>
        Field
            .Egg(.25f, .28f, .23f)
            .Join(Field.Egg(.10f, .16f, .10f).TurnZ(-25).At(-.14f, .10f, .16f), .08f)
            .Painted(new Paint(Fur, .12f));

    /// <param name="cell">How fine its triangles are, in units.</param>
    private Mesh Sculpted(Field field, float cell, params Part[] more)
    {
        var cells = Cells(field, cell);
        var fine = Part.Of(field, cells);
        var mesh = Joined([fine, .. more]);
        mesh.Coarse = Joined(Part.CoarseOf(field, cells, fine));
        return mesh;
    }

    private static int Cells(Field field, float cell)
    {
        var size = field.Bounds.Size;
        return (int)(MathF.Max(size.X, MathF.Max(size.Y, size.Z)) / cell);
    }

    private Mesh Joined(params Part[] parts) =>
        new MeshBuilder(Name).Add(Array.ConvertAll(parts, part => part.Scaled(Unit))).Build();
}
