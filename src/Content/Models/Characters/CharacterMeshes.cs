/*
 * Turns the description of a character into triangles, once, for all the copies that
 * CharacterModel.Make hangs onto joints. Describe lists the pieces with the joint each belongs to,
 * and the constructor builds them in parallel through Sculpt or Build. Pieces named in the model's
 * Changes stay separate meshes; Join merges the rest with the tubes of the limbs into Whole, in a
 * fine and a coarse version. Joints has the same order as the pieces in Whole, and that order ties
 * each piece to the joint that moves it.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Characters;

/// <summary>The triangles of one character: one mesh for nearly all of it, and one for each piece that it changes.</summary>
internal sealed class CharacterMeshes
{
    /// <summary>How much larger the cells of the coarse twin are.</summary>
    private const float Coarser = 1.8f;

    /// <summary>Pixels; each piece of a character is much smaller than the whole.</summary>
    private const float CoarseBelow = 420;

    private readonly CharacterModel model;

    /// <summary>
    /// Reads nearly all of the model's properties, so they have to be set by now; the model sees to
    /// that by calling this lazily.
    /// </summary>
    public CharacterMeshes(CharacterModel model)
    {
        this.model = model;
        // The pieces are made on several threads, so the model's functions for details and hat
        // must not change shared state. AsOrdered keeps the order of Describe whichever piece is
        // ready first.
        var pieces = Describe()
            .AsParallel()
            .AsOrdered()
            .Select(piece => (piece.Joint, Mesh: piece.Make()))
            .ToArray();
        // A name in Changes that no piece has is passed over without an error.
        Changeable = pieces.Where(piece => model.Changes.Contains(piece.Joint)).ToDictionary();
        var joined = pieces.Where(piece => !model.Changes.Contains(piece.Joint)).ToArray();
        Joints = [.. joined.Select(piece => piece.Joint)];
        Whole = Join(joined.Select(piece => piece.Mesh), sides: 12);
        // Pieces from Sculpt bring a coarse twin; those from Build have none and are used as they
        // are. Both versions take the same pieces in the same order, so one list of joints serves
        // both.
        Whole.Coarse = Join(joined.Select(piece => piece.Mesh.Coarse ?? piece.Mesh), sides: 8);
        Whole.CoarseBelow = CoarseBelow;
    }

    /// <summary>Its limbs are the left arm, the left leg, the right arm and the right leg.</summary>
    public Mesh Whole { get; }

    /// <summary>The names of the joints that the pieces of <see cref="Whole"/> follow.</summary>
    public IReadOnlyList<string> Joints { get; }

    /// <summary>By the name of the joint that shows them.</summary>
    public IReadOnlyDictionary<string, Mesh> Changeable { get; }

    /// <summary>
    /// Yields functions rather than meshes, so that the costly work happens in the parallel query.
    /// Make looks up a joint for every name given here, so a new piece needs a joint of that name
    /// there, under the same condition as Hat and Tail.
    /// </summary>
    private IEnumerable<(string Joint, Func<Mesh> Make)> Describe()
    {
        var face = new Face(model.Head);
        yield return (
            "Head",
            () => Sculpt(model.Head, .112f, model.HeadDetails(), CharacterModel.HeadHeight)
        );
        yield return ("Body", () => Sculpt(model.Body, .112f, model.BodyDetails()));
        yield return ("Smile", () => Build(face.Smile(model.Mouth, model.MouthWidth)));
        yield return (
            "Mouth",
            () =>
                Build(face.OpenMouth(model.Mouth, model.MouthWidth, model.HasFrontTeeth), shade: 0)
        );
        yield return ("Tongue", () => Build(Face.Tongue(model.MouthWidth)));
        if (model.Hat is { } hat)
            yield return ("Hat", () => Build(hat()));
        // The cells grow with the tail's height: 1.4 units give .1, while anything under .84 stays
        // at .06 and anything over 1.75 at .125.
        if (model.Tail is { } tail)
            yield return (
                "Tail",
                () => Sculpt(tail, Math.Clamp(tail.Bounds.Size.Y / 14, .06f, .125f), [])
            );
        foreach (var (side, sign) in CharacterModel.Sides)
        {
            yield return (side + "Eye", () => Build(Face.Eye(model.EyeSize, model.Iris), shade: 0));
            yield return (side + "Lid", () => Build(Face.Lid(model.EyeSize)));
            yield return (side + "Brow", () => Build(Face.Brow(new(model.Brows, Wardrobe.Cloth))));
            yield return (side + "Hand", () => Sculpt(Sided(Wardrobe.Mitten(model.Fur)), .08f, []));
            yield return (side + "Foot", () => Sculpt(Sided(model.Foot), .1f, []));
            yield return (
                side + "Ear",
                () =>
                    Sculpt(
                        Sided(model.Ear),
                        Math.Clamp(model.Ear.Bounds.Size.Y / 16, .062f, .08f),
                        []
                    )
            );

            // The model describes left pieces only; the right side, with sign -1, gets the mirror
            // image.
            Field Sided(Field left) => sign > 0 ? left : left.Mirrored();
        }
    }

    private Mesh Join(IEnumerable<Mesh> pieces, int sides)
    {
        var whole = new JointedMeshBuilder(model.Name);
        foreach (var piece in pieces)
            whole.AddPiece(piece);
        for (var side = 0; side < 2; side++)
        {
            // Gives 0 and 1 to the left arm and leg, 2 and 3 to the right ones, the order in which
            // CharacterModel.Make lists its limbs.
            AddLimb(2 * side, model.Sleeve, model.SleeveLength, 1.27f);
            AddLimb(2 * side + 1, model.Trousers, model.TrouserLength, 1.16f);
        }
        return whole.Build();

        void AddLimb(int limb, string cloth, float covered, float thickness)
        {
            // Lengths are shares of the limb. A sleeve of .55 is a thicker tube of cloth from 0 to
            // .55, then bare fur from .55 to 1; at 1 there is no fur to add.
            whole.AddTube(limb, 0, covered, thickness, Color.Hex(cloth), sides);
            if (covered < 1)
                whole.AddTube(limb, covered, 1, 1, Color.Hex(model.Fur), sides);
        }
    }

    /// <param name="cell">How fine its triangles are, in units.</param>
    private Mesh Sculpt(Field field, float cell, Part[] details, float raise = 0)
    {
        // Only the field gets larger cells in the twin, .112 becoming about .2; the details are
        // the same in both. The raise moves field and details together.
        var mesh = Of(cell);
        mesh.Coarse = Of(cell * Coarser);
        return mesh;

        Mesh Of(float size) =>
            Build(Part.Join([Part.Marked(field, size), .. details]).At(0, raise, 0), shade: .8f);
    }

    /// <summary>
    /// Here units become metres, so each piece must pass through once and no more.
    /// </summary>
    private Mesh Build(Part part, float shade = 1) =>
        new MeshBuilder(model.Name).Add(part.Scaled(CharacterModel.Unit)).Build(depth: shade);
}
