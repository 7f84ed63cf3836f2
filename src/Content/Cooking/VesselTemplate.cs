using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Content.Cooking;

/// <summary>A vessel with everything it needs to catch food, to hold it and to carry it along.</summary>
internal sealed record VesselTemplate(AbsorbType Type, Vessel Model) : IMakeable
{
    /// <summary>Food may be heaped up this high.</summary>
    private const float Heap = .09f;

    /// <summary>Higher than food is ever laid on a dish: all of it belongs there.</summary>
    private const float HighestFood = 1;

    /// <summary>How far the drop point reaches beyond the rim, and at least above the floor.</summary>
    private const float DropMargin = .035f,
        DropHeight = .06f;

    /// <summary>Food may lean on a rim as high as this, where it would slide off a plate.</summary>
    private const float BowlHeight = .06f;

    public static readonly InputAnchorAction Drop = new() { config = TrayFoods.RestingAngles() };

    private static readonly LayingAction Lay = new(),
        LayInBowl = new() { Room = 1 };

    private Hollow Hollow => Model.Hollow;

    private LayingAction Laying => Hollow.RimHeight < BowlHeight ? Lay : LayInBowl;

    /// <summary>When its food steams; none: never.</summary>
    public SteamContainerType? Steam { get; init; }

    /// <summary>There is something wet in it.</summary>
    public bool Splashes { get; init; }

    /// <summary>A dish is put together on it, so it matters what lies on it and what beside.</summary>
    public bool IsServed { get; init; }

    /// <summary>Food is cooked side by side on its floor, where the finger lets it go. In other vessels it makes a heap.</summary>
    public bool IsFlat { get; init; }

    /// <summary>Up to this height a stack on it counts as caught; by default it catches only a heap.</summary>
    public float? StackHeight { get; init; }

    /// <summary>How far above the floor food is let fall. What begins inside other food throws that out.</summary>
    public RangedFloat FallHeight { get; init; } = new(.04f, .12f);

    public void Prepare() => Model.Prop.Prepare();

    public SceneObject Make()
    {
        var vessel = Furnish(Model.Prop.Make());
        vessel.Transform.LocalPosition = Vector3.Zero;
        // Food falls in from above; the lid comes with what is cooked under it.
        vessel.Find("Lid")?.SetActive(false);
        return vessel;
    }

    /// <summary>Makes the vessel work that is only looked at so far.</summary>
    public SceneObject Furnish(SceneObject vessel)
    {
        AddWalls(vessel);
        AddAbsorber(vessel, new("Container", vessel));
        return vessel;
    }

    /// <summary>What food lies on and bumps into.</summary>
    /// <param name="floor">A child at the vessel's origin, if the floor shall move by itself.</param>
    public void AddWalls(SceneObject vessel, SceneObject? floor = null)
    {
        vessel.SetLayer(LayerUtilities.KitchenLayer, includeChildren: true);
        vessel.Add(new Body { IsKinematic = true, Mass = 1 });
        floor?.Add(new Body { IsKinematic = true, Mass = 1 });
        foreach (var box in Hollow.Bottom())
            (floor ?? vessel).Add(box.ToCollider());
        foreach (var box in Hollow.Wall())
            vessel.Add(box.ToCollider());
        vessel.Add(
            new OpeningComponent
            {
                Height = Hollow.RimHeight,
                HalfSize = Hollow.Rim,
                IsRound = Hollow.IsRound,
            }
        );
    }

    /// <summary>What catches food, with its toggle and its drop point.</summary>
    /// <param name="vessel">The vessel itself, or an object at its origin.</param>
    /// <param name="container">Becomes the parent of what is caught.</param>
    public void AddAbsorber(SceneObject vessel, SceneObject container)
    {
        var area = new SceneObject("InteractionArea", vessel)
        {
            Layer = LayerUtilities.IgnoreRaycast,
        };
        area.Add(new HullCollider { IsTrigger = true, Points = [.. Inside(), .. AboveRim()] });
        vessel.Add(new StageToggle { IsOn = true });
        var absorber = vessel.Add(
            new AbsorberComponent { Type = Type, layerMask = LayerUtilities.CombinedFoodLayer }
        );
        absorber.InteractionArea.Value = area.Transform;
        absorber.Container.Value = container.Transform;
        if (Splashes)
            absorber.Particles = vessel.World.Resources.Load<SceneObject>("Effects/Splash");
        AddAnchor(vessel);
        if (IsServed)
            AddVolume(vessel);
        if (Steam is { } type)
            AddSteam(vessel, type);
        vessel.Add<EntityBehaviour>();
    }

    /// <summary>The corners of the space in which food counts as caught.</summary>
    private Vector3[] Inside() =>
        Corners(
            Hollow.Floor,
            Hollow.FloorHeight,
            Hollow.Rim,
            MathF.Max(Hollow.RimHeight, Hollow.FloorHeight + Heap)
        );

    private Vector3[] AboveRim() =>
        StackHeight is { } top ? Corners(Hollow.Rim, Hollow.RimHeight, Hollow.Rim, top) : [];

    /// <summary>A space of the vessel's shape between two levels, each with half its size there.</summary>
    private Vector3[] Corners(Vector2 lower, float bottom, Vector2 upper, float top)
    {
        var sides = Hollow.IsRound ? 16 : 4;
        var corners = new Vector3[sides * 2];
        for (var i = 0; i < sides; i++)
        {
            var angle = MathF.Tau * (i + .5f) / sides;
            // The corners of a rectangle lie farther out than the points of a circle.
            var corner = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            if (!Hollow.IsRound)
                corner *= MathF.Sqrt(2);
            corners[i] = new(corner.X * lower.X, bottom, corner.Y * lower.Y);
            corners[i + sides] = new(corner.X * upper.X, top, corner.Y * upper.Y);
        }
        return corners;
    }

    private void AddAnchor(SceneObject vessel)
    {
        var anchor = new SceneObject("InputAnchor", vessel)
        {
            Layer = LayerUtilities.InputAnchorLayer,
        };
        anchor.Transform.LocalPosition = new(0, Hollow.FloorHeight, 0);
        // It wraps the whole vessel, so that a drop anywhere over it counts.
        var reach = Hollow.Rim + new Vector2(DropMargin);
        var top = MathF.Max(Hollow.RimHeight - Hollow.FloorHeight + .01f, DropHeight);
        anchor.Add(new HullCollider { IsTrigger = true, Points = Corners(reach, 0, reach, top) });
        var drop = anchor.Add(
            new InputAnchorComponent
            {
                InputAnchor = anchor.Transform,
                Radius = MathF.Min(Hollow.Floor.X, Hollow.Floor.Y) * .6f,
                SpreadY = FallHeight,
                InputAction =
                    IsServed ? Laying
                    : IsFlat
                        ? new LooseLayingAction(Hollow.Rim - Hollow.Floor) { config = Drop.config }
                    : Drop,
            }
        );
        if (IsServed)
            vessel.GetInParents<OpeningComponent>(includeInactive: true)?.Laying = drop;
        anchor.Add<EntityBehaviour>();
    }

    private void AddVolume(SceneObject vessel)
    {
        var radius = MathF.Max(Hollow.Rim.X, Hollow.Rim.Y);
        // A leaf that hangs over the rim of a bowl is served with it; what lies beside a flat plate is not.
        var atRim = radius + Hollow.RimHeight / 3;
        vessel.Add(
            new ContainerComponent
            {
                Origin = vessel.Transform,
                Shape = new(new(0, radius), new(Hollow.RimHeight, atRim), new(HighestFood, atRim)),
                Container = vessel.Get<AbsorberComponent>()!.Container.Value,
            }
        );
    }

    private void AddSteam(SceneObject vessel, SteamContainerType type)
    {
        var radius = Hollow.Floor.X * .8f;
        var cloud = IsServed ? Steams.MakeWisps(radius) : Steams.MakeCloud(radius);
        cloud.SetParent(vessel, keepWorldPose: false);
        cloud.Transform.LocalPosition = new(0, Hollow.FloorHeight + .02f, 0);
        vessel.Add(
            new SteamParticlesComponent
            {
                Type = type,
                OverallParticle = cloud.Get<ParticleSystem>(),
            }
        );
    }
}
