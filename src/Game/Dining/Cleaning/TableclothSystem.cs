using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>
/// Spills spots on the cloth with the bites, and celebrates when it is clean again. The spots hang below this system's
/// object, which must hold nothing else.
/// </summary>
public sealed class TableclothSystem : SystemBehaviour
{
    public const string CleaningSuccess = "cleaning/success";

    /// <summary>How far spots lie above the constrain area.</summary>
    public const float SpotLift = 0.015f;

    /// <summary>Once so many portions are eaten, bites spill nothing more.</summary>
    private const int MessyPortions = 3;

    private const float LeastOpacity = 0.3f;

    private readonly Dictionary<SceneObject, int> sortingOrderTable = [];
    private int sortingOrder;
    private Group tablecloths = null!;
    private Group dishParts = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize()
    {
        tablecloths = CreateGroup(
            typeof(TableclothComponent),
            typeof(DirtComponent),
            typeof(ViewComponent)
        );
        dishParts = CreateGroup(typeof(DishPartComponent));
    }

    protected override void OnEnable() => ForEach(tablecloths, SetUp);

    private void SetUp(IEntity entity)
    {
        var cloth = entity.Require<TableclothComponent>();
        var isDirty = entity.Require<DirtComponent>().IsDirty;
        Disposable
            .Combine(
                isDirty.Skip(1).Where(static dirty => !dirty).Subscribe(_ => CleanUp(cloth)),
                StreamSystem
                    .ProgressionStream.Where(static e =>
                        e.State is { Step: Step.Step4, Stage: Stage.Stage1 }
                    )
                    .Subscribe(_ => TopUpPool(cloth)),
                EventSystem
                    .OnEvent<FoodEatenEvent>()
                    .Where(_ => CountEatenPortions() < MessyPortions)
                    .Subscribe(bite =>
                    {
                        isDirty.Value = true;
                        Spill(cloth, bite);
                    })
            )
            .AddTo(Disposer, entity.Require<ViewComponent>());
    }

    private int CountEatenPortions() =>
        dishParts.Entities.Count(static part =>
            !part.Require<DishPartComponent>().SceneObject.ActiveSelf
        );

    private static bool IsHidden(SceneObject spot) => spot.IsAlive() && !spot.ActiveSelf;

    private void CleanUp(TableclothComponent cloth)
    {
        cloth.CleanUpParticle!.Play();
        EventSystem.PlaySound(CleaningSuccess);
        StartRoutine(DestroyUtilities.Destroy(SceneObject.Children.ToList(), 0));
        StartRoutine(DestroyUtilities.Destroy(cloth.DirtySpotsPool, 0));
    }

    /// <summary>Before the meal, so that a bite makes no objects.</summary>
    private void TopUpPool(TableclothComponent cloth)
    {
        var templates = cloth.DirtySpotTemplates;
        for (var hidden = cloth.DirtySpotsPool.Count(IsHidden); hidden < cloth.RaycastNum; hidden++)
            cloth.DirtySpotsPool.Add(MakeSpot(templates[World.Looks.Next(templates.Length)]));
    }

    private SceneObject MakeSpot(SceneObject template)
    {
        var spot = TemplateFactory.Instantiate(template, SceneObject);
        var sprite = spot.Get<SpriteRenderer>()!;
        sprite.FlipX = World.Looks.Next(2) == 0;
        sprite.FlipY = World.Looks.Next(2) == 0;
        spot.SetActive(false);
        if (!sortingOrderTable.ContainsKey(template))
            sortingOrderTable[template] = --sortingOrder;
        sprite.SortingOrder = sortingOrderTable[template];
        return spot;
    }

    /// <summary>Scatters half a pool of spots, away from the eater.</summary>
    private void Spill(TableclothComponent cloth, FoodEatenEvent bite)
    {
        var food = bite.Food.Transform.Position;
        var away = food - bite.Character.ViewTransform().Position;
        var heading = float.RadiansToDegrees(MathF.Atan2(away.X, away.Z));
        var area = cloth.ConstrainArea!.Bounds;
        var centre = area.ClosestPoint(food);
        var color = bite.Food.Color.WithAlpha(Math.Clamp(bite.Food.Color.A, LeastOpacity, 1));
        for (var i = 0; i < cloth.RaycastNum * 0.5f; i++)
        {
            var distance = new RangedFloat(cloth.RangeMin, cloth.RangeMax).Draw(World.Chance);
            var angle = new RangedFloat(-cloth.RangeAngle, cloth.RangeAngle).Draw(World.Chance);
            if (cloth.DirtySpotsPool.Find(IsHidden) is not { } spot)
                continue;
            var way = Vector3.Transform(Vector3.UnitZ, Turn.Euler(0, heading + angle, 0));
            spot.SetActive(true);
            spot.Transform.Position =
                area.ClosestPoint(centre + way * distance) + Vector3.UnitY * SpotLift;
            spot.Get<SpriteRenderer>()!.Color = color;
        }
    }
}
