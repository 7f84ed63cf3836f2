using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Stations;

/// <summary>
/// All of one of the kitchen's stations: furniture, cookware, view and touch box. Its systems and panels are added in
/// <see cref="Build"/>, its sounds and templates in <see cref="Register"/>. One instance serves all running games, so
/// it keeps no state.
/// </summary>
internal abstract class Station(CameraTargetTag tag, Vector3 place)
{
    /// <summary>Something loose that belongs to the station.</summary>
    /// <param name="At">Relative to the station.</param>
    protected sealed record Thing(IMakeable What, Vector3 At);

    public CameraTargetTag Tag => tag;

    public Vector3 Place => place;

    /// <summary>The scene that a recipe loads on top of the room. Null: it always stands in the kitchen.</summary>
    public virtual string? ScenePath => null;

    public abstract Viewpoint View { get; }

    /// <summary>What the child taps in the overview to come here.</summary>
    public abstract Bounds TouchBox { get; }

    protected abstract Prop Furniture { get; }

    protected virtual Thing[] Things => [];

    protected abstract Workplace Workplace { get; }

    /// <summary>The furniture catches food itself, or a piece of it does.</summary>
    protected virtual (AbsorbType Type, string Piece)? BuiltIn => null;

    /// <summary>How it invites the child in the open kitchen.</summary>
    protected virtual StationHint? Hint => null;

    public virtual void Register(World world)
    {
        if (ScenePath != null)
            world.Scenes.Register(new(ScenePath, Build, Prepare));
    }

    /// <summary>Makes the meshes, on another thread while the scene loads.</summary>
    public virtual void Prepare()
    {
        Furniture.Prepare();
        Hint?.Props?.Prepare();
        foreach (var thing in Things)
            thing.What.Prepare();
    }

    public virtual void Build(Scene scene)
    {
        var furniture = Put(Furniture, Place);
        if (BuiltIn is { } vessel)
            Vessels.Of(vessel.Type).Furnish(furniture.FindDeep(vessel.Piece) ?? furniture);
        scene.Add(CatchingInView(furniture));
        Workplace.Build(scene, Place);
        Hint?.Build(scene, Tag, Place);
        foreach (var thing in Things)
            scene.Add(CatchingInView(Put(thing.What, Place + thing.At)));
    }

    /// <param name="at">What is in the middle of the picture, relative to the station.</param>
    public Viewpoint Look(Vector3 at, float downDegrees, float distance)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(downDegrees));
        return new(Tag, Place + at + new Vector3(0, sin, cos) * distance, Place + at);
    }

    /// <summary>Makes a vessel's drop point work only while the camera is here. Call it before the vessel joins a scene.</summary>
    protected SceneObject CatchingInView(SceneObject vessel)
    {
        foreach (var anchor in vessel.GetAllInChildren<InputAnchorComponent>(includeInactive: true))
            TouchAreas.ActivateInView(anchor.SceneObject, Tag);
        return vessel;
    }

    /// <summary>A point straight above another.</summary>
    protected static Vector3 Above(Vector3 point, float height) => point + Vector3.UnitY * height;

    /// <summary>A box that stands on the floor, with its back at the station's place.</summary>
    protected Bounds Standing(float width, float height, float depth) =>
        new(Place + new Vector3(0, height / 2, depth / 2), new(width / 2, height / 2, depth / 2));

    private static SceneObject Put(IMakeable what, Vector3 place)
    {
        var made = what.Make();
        made.Transform.LocalPosition = place;
        made.Transform.LocalEulerAngles = Vector3.Zero;
        return made;
    }
}
