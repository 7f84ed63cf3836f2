using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Retrieval;

/// <summary>
/// Has food retrieved that comes to rest behind a vessel, under the trays, outside the picture or wherever else no finger
/// gets it. Only what moved while the camera was at the station counts: what lies at other stations stays there.
/// </summary>
public sealed class HiddenFoodSystem : SystemBehaviour, IUpdated
{
    /// <summary>Food that is farther from the camera belongs to another station.</summary>
    private const float Reach = 2;

    /// <summary>Slower food was only woken, not moved.</summary>
    private const float MinSpeed = 0.2f;

    /// <summary>Metres from the floor. What is so far down was thrown out of the kitchen, and never comes to rest.</summary>
    private const float Lowest = -1;

    private static readonly int Furniture = Layers.Mask("Static");

    private readonly HashSet<Body> moving = [];
    private Group stations = null!;
    private Group food = null!;
    private Group condiments = null!;
    private Group absorbers = null!;
    private Camera? camera;
    private CameraComponent? rig;
    private HiddenFoodComponent? station;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    protected override void OnInitialize()
    {
        stations = CreateGroup(typeof(HiddenFoodComponent), typeof(CameraTagComponent));
        food = CreateGroup(typeof(FoodTypeComponent), typeof(DraggableComponent), typeof(Body));
        condiments = CreateGroup(typeof(CondimentComponent), typeof(Body));
        absorbers = CreateGroup(typeof(AbsorberComponent));
    }

    protected override void OnEnable() =>
        ForEach(
            Cameras,
            entity =>
                (camera, rig) = (entity.GetComponent<Camera>(), entity.Require<CameraComponent>())
        );

    public void OnUpdate()
    {
        var isAtRest = camera.IsAlive() && rig!.State.Value == CameraState.Idle;
        // On the way to the station's next view food may come to rest too.
        if (StationAhead() is not { } ahead || !isAtRest && ahead != station)
        {
            station = null;
            moving.Clear();
            return;
        }
        station = ahead;
        Watch(food, isAtRest);
        Watch(condiments, isAtRest);
    }

    private void Watch(Group things, bool isAtRest)
    {
        for (var i = 0; i < things.Entities.Count; i++)
        {
            var thing = things.Entities[i];
            var body = thing.Require<Body>();
            if (!body.IsActiveAndEnabled)
                moving.Remove(body);
            // Pasta that has missed its pot falls as a trigger, and goes back into its package.
            else if (
                isAtRest
                && body is { IsKinematic: false, Transform.Position.Y: < Lowest }
                && body.Get<Collider>() is { IsTrigger: false } fallen
            )
                Retrieve(fallen);
            else if (body.IsKinematic || body.Velocity.Length() > MinSpeed)
                moving.Add(body);
            else if (
                isAtRest
                && body.IsAsleep
                && moving.Remove(body)
                && body.Get<Collider>() is { } piece
            )
                RetrieveIfAstray(piece, station!);
        }
    }

    /// <summary>Where the camera is, or is going.</summary>
    private HiddenFoodComponent? StationAhead()
    {
        if (!camera.IsAlive())
            return null;
        for (var i = 0; i < stations.Entities.Count; i++)
            if (
                stations.Entities[i].Require<CameraTagComponent>().Tag
                == rig!.CameraTarget.Value?.Type
            )
                return stations.Entities[i].Require<HiddenFoodComponent>();
        return null;
    }

    private void RetrieveIfAstray(Collider piece, HiddenFoodComponent station)
    {
        var middle = piece.Bounds.Center;
        if (
            Vector3.Distance(middle, camera!.Transform.Position) > Reach
            || absorbers.Entities.Any(vessel =>
                vessel.Require<AbsorberComponent>() is var absorber
                && absorber.Items.Contains(piece.SceneObject)
                && absorber.IsInside(piece.SceneObject)
                // The next station's is out of reach.
                && IsInPicture(absorber.Transform.Position, Vector2.Zero)
            )
        )
            return;
        if (station.TakesAll || !IsInReach(middle, station.Margins))
            Retrieve(piece);
    }

    private void Retrieve(Collider piece) =>
        EventSystem.Publish(
            new ObjectRetrievalEvent { Collider = piece, CameraTag = rig!.CameraTarget.Value!.Type }
        );

    private bool IsInPicture(Vector3 point, Vector2 margins)
    {
        var onScreen = camera!.WorldToScreen(point).AsVector2();
        return Vector2.Clamp(onScreen, margins, World.Screen.Size.Value - margins) == onScreen;
    }

    /// <summary>Furniture only hides it: fingers go through that. Vessels and touch areas take the finger themselves.</summary>
    private bool IsInReach(Vector3 point, Vector2 margins)
    {
        var way = point - camera!.Transform.Position;
        return IsInPicture(point, margins)
            && !World.Physics.Raycast(
                camera.Transform.Position,
                Vector3.Normalize(way),
                way.Length(),
                Furniture
            )
            && (
                World.Pointer.Look(camera.WorldToScreen(point).AsVector2()).Object
                    is not { } touched
                || TouchItemSystem.IsHeard(touched)
            );
    }
}
