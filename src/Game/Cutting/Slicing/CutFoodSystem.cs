using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Cutting.Slicing;

/// <summary>Tests every stroke of pizza knife, cleaver and chef's knife against every food, and cuts or pushes it.</summary>
public sealed partial class CutFoodSystem : SystemBehaviour
{
    /// <summary>
    /// Radians a second. A swipe pushes and twists again in every tick, so each only makes up what is missing.
    /// </summary>
    private const float TwistSpeed = MathF.Tau;

    /// <summary>Metres a second.</summary>
    private const float PushSpeed = 1;

    private readonly List<CuttableFood> foods = [];
    private readonly Queue<SliceData> waitingStrokes = [];
    private Group sliceEntities = null!;
    private Group ingredientEntities = null!;
    private bool isFixedSlicer;
    private int cutsUnderWay;

    /// <summary>The shortest stroke that counts, in pixels.</summary>
    [Persistent]
    public float MinLength { get; set; } = 0.01f;

    [Inject]
    public SlicingKit SlicingKit { get; set; } = null!;

    /// <summary>A stroke is being carried out.</summary>
    public bool Occupied => cutsUnderWay > 0;

    /// <summary>The objects whose cut has begun and is not complete.</summary>
    public List<SceneObject> ReadyToCutFoodList { get; } = [];

    protected override void OnInitialize()
    {
        sliceEntities = CreateGroup(
            typeof(SliceComponent),
            typeof(ViewComponent),
            typeof(Sliceable)
        );
        ingredientEntities = CreateGroup(typeof(OutsideFoodComponent));
    }

    protected override void OnEnable()
    {
        OnEvent<KnifeChangedEvent>(e =>
        {
            isFixedSlicer = e.Type is KnifeType.Slicer or KnifeType.Grater;
            waitingStrokes.Clear();
        });
        ForEach(sliceEntities, SetUpFood);
        // Its subscription stays with the handle: food that vanishes during a cut still gets the kit's answer.
        sliceEntities
            .OnRemove()
            .Subscribe(gone => foods.RemoveAll(food => food.Entity == gone))
            .AddTo(Disposer);
        OnEvent<SliceData>(TestStroke);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        foods.ForEach(static food => food.Listening?.Dispose());
        foods.Clear();
        waitingStrokes.Clear();
        cutsUnderWay = 0;
    }

    /// <summary>Whether a stroke through the pizza is still to be cut, after those before it.</summary>
    public bool IsWaiting(SliceData stroke) => waitingStrokes.Contains(stroke);

    private void SetUpFood(IEntity entity)
    {
        // A topping gets a handle while it is cut along with its pizza, which takes care of its parts.
        if (
            entity.OwnObject() is not { } view
            || view.ShapeOrNull() == null
            || ReadyToCutFoodList.Contains(view)
        )
            return;
        var food = new CuttableFood(entity, view);
        food.Listening = food.Handle.Sliced.Subscribe(parts =>
            StartRoutine(OnPostSliced(food, parts))
        );
        foods.Add(food);
    }

    private void TestStroke(SliceData stroke)
    {
        if (
            stroke.KnifeType
                is not (KnifeType.PizzaKnife or KnifeType.Cleaver or KnifeType.ChefsKnife)
            || Vector3.Distance(stroke.Start, stroke.End) < MinLength
        )
            return;
        // The slices that it goes through don't exist yet, or still lack their toppings.
        if (Occupied && stroke is { KnifeType: KnifeType.PizzaKnife, Release: true })
        {
            waitingStrokes.Enqueue(stroke);
            return;
        }
        for (var i = 0; i < foods.Count; i++)
            TestStroke(stroke, foods[i]);
    }

    private void TestStroke(SliceData stroke, CuttableFood food)
    {
        // The kit wouldn't cut what this swipe has made; asking it would still spray juice and make a sound.
        if (
            !food.Handle.IsWithinReach
            || food.Handle.WasMadeBy(stroke.Swipe)
            || !StrokeTest.IsHit(food.View, stroke)
        )
        {
            EventSystem.Publish(food.Missed);
            return;
        }
        var volume = food.Slice.Volume.Value;
        var isTooSmall = volume < food.Slice.minSize;
        if (
            isTooSmall
            || volume < SliceUtilities.GlobalMinCutVolume
            // A stroke through the pizza waits for its turn.
            || stroke.KnifeType != KnifeType.PizzaKnife && ReadyToCutFoodList.Contains(food.View)
        )
        {
            if (stroke.Release && food.Slice.Rigidbody is { } body)
                Push(body, stroke, isTooSmall);
            EventSystem.Publish(food.Refused);
        }
        else if (stroke.Release)
        {
            EventSystem.Publish(new SlicedDataEvent(food.Entity, stroke));
            StartRoutine(CarryOut(food, stroke));
        }
        else
            EventSystem.Publish(food.Accepted);
    }

    /// <summary>Flicks a piece that is too small away from the blade, and twists any other.</summary>
    private static void Push(Body body, SliceData stroke, bool isTooSmall)
    {
        var side = Plane.DotCoordinate(stroke.Plane, body.CenterOfMass) > 0 ? 1 : -1;
        if (isTooSmall)
        {
            var away = Vector3.Normalize(stroke.Plane.Normal * side + Vector3.UnitY / 2);
            body.AddImpulse(away * body.Mass * MathF.Max(0, PushSpeed - body.Velocity.Length()));
            return;
        }
        var axis = Vector3.Normalize(body.CenterOfMass - stroke.Camera!.Transform.Position) * side;
        body.AngularVelocity += axis * MathF.Max(0, TwistSpeed - body.AngularVelocity.Length());
    }
}
