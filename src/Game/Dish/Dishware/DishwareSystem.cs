using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Dish.Dishware;

/// <summary>
/// Shows dishware while its toggle is on, stains it, and leaves a dirty copy at the seat when the recipe is over. The
/// copies hang below this system's object.
/// </summary>
public sealed class DishwareSystem : SystemBehaviour
{
    private const int Copies = 2;
    private const int SpotsAtOnce = 3;
    private const float maxColoringDistance = 0.02f;

    /// <summary>So long what missed the food is seen to shrink.</summary>
    private const double DotSeconds = .7;

    private static readonly TimeSpan SaucePause = TimeSpan.FromSeconds(1);

    private Group dishware = null!;
    private Group liquids = null!;

    protected override void OnInitialize()
    {
        dishware = CreateGroup(
            typeof(DishwareComponent),
            typeof(StageToggle),
            typeof(ViewComponent)
        );
        liquids = CreateGroup(typeof(LiquidComponent), typeof(ColorComponent));
    }

    protected override void OnEnable()
    {
        ForEach(dishware, SetUp);
        ForEach(liquids, WatchLevel);
    }

    private void SetUp(IEntity entity)
    {
        var plate = entity.Require<DishwareComponent>();
        var toggle = entity.Require<StageToggle>();
        var thing = plate.SceneObject;
        plate
            .SimpleDishwareTemplate.Where(static template => template != null)
            .Subscribe(template => MakeCopies(plate, template!))
            .AddTo(Disposer, plate);
        toggle
            .isOn.DistinctUntilChanged()
            .Subscribe(isOn => Show(plate, isOn))
            .AddTo(Disposer, plate);
        thing.Activity().Activated.Subscribe(_ => Wash(plate)).AddTo(Disposer, plate);
        EventSystem
            .OnEvent<FoodEatenEvent>()
            .Where(bite => thing.ActiveSelf && bite.Food.SceneObject.LiesUnder(thing))
            .Subscribe(bite => Spatter(plate, bite.Food.Color))
            .AddTo(Disposer, plate);
        World
            .Particles.Collided.Where(hits =>
                hits.Object == thing
                && hits.System.SceneObject.Layer == LayerUtilities.SauceLayer
                && MeshOf(plate) != null
            )
            .ThrottleFirst(SaucePause)
            .Subscribe(hits => StainWithSauce(plate, hits))
            .AddTo(Disposer, plate);
        // Going back takes the sauce away, and its stains with it.
        EventSystem
            .OnEvent<StepStageChangedEvent>()
            .Select(static e => e.State)
            .Pairwise()
            .Where(static way =>
                way.Current.Step != Step.None && way.Current.IsBefore(way.Previous)
            )
            .Subscribe(_ => Wash(plate))
            .AddTo(Disposer, plate);
        EventSystem
            .OnEvent<StepStageChangedEvent>()
            .Where(e => e.State.Step == Step.None && toggle.IsOn)
            .Subscribe(_ => ClearAway(plate, toggle))
            .AddTo(Disposer, plate);
        // The bucket may have taken a copy out of this system's scene.
        Disposable.Create(() => DestroyUnusedCopies(plate)).AddTo(plate);
    }

    /// <summary>Null while it is hidden or has no model.</summary>
    private static Mesh? MeshOf(DishwareComponent plate) =>
        plate.Get<StageToggle>()!.IsOn
        && plate.MeshRenderer.OrNull()?.Mesh is { Vertices.Length: > 0 } mesh
            ? mesh
            : null;

    private static void Show(DishwareComponent plate, bool isOn)
    {
        plate.SceneObject.SetActive(isOn);
        Wash(plate);
    }

    private static void Wash(DishwareComponent plate)
    {
        if (MeshOf(plate) is { } mesh)
            Stains.Wash(mesh);
    }

    private void WatchLevel(IEntity entity)
    {
        var liquid = entity.Require<LiquidComponent>();
        var color = entity.Require<ColorComponent>().BlenderColor;
        liquid
            .Percent.Pairwise()
            .Where(static level => level.Current > level.Previous)
            .Subscribe(_ =>
            {
                foreach (var plate in dishware.Entities)
                    Spatter(plate.Require<DishwareComponent>(), color.Value);
            })
            .AddTo(Disposer, liquid);
    }

    private void Spatter(DishwareComponent plate, Color color)
    {
        if (MeshOf(plate) is not { } mesh)
            return;
        for (var i = 0; i < SpotsAtOnce; i++)
            Stains.Dab(
                mesh,
                mesh.Vertices[World.Looks.Next(mesh.Vertices.Length)],
                maxColoringDistance,
                color
            );
    }

    private static void StainWithSauce(DishwareComponent plate, ParticleHits hits)
    {
        if (hits.Collisions is not [var first, ..])
            return;
        var point = plate.MeshRenderer!.Transform.InverseTransformPoint(first.Point);
        Stains.Dab(MeshOf(plate)!, point, maxColoringDistance, hits.System.StartColor.At(0, 1));
    }

    private void MakeCopies(DishwareComponent plate, SceneObject template)
    {
        DestroyUnusedCopies(plate);
        for (var i = 0; i < Copies; i++)
        {
            var copy = TemplateFactory.Instantiate(template, SceneObject);
            plate.SimpleDishwares.Add(copy.Get<SimpleDishwareComponent>()!);
            copy.SetActive(false);
        }
    }

    private static void DestroyUnusedCopies(DishwareComponent plate)
    {
        foreach (var copy in plate.SimpleDishwares.Where(IsUnused))
            copy.SceneObject.Destroy();
        plate.SimpleDishwares.Clear();
    }

    private static bool IsUnused(SimpleDishwareComponent copy) =>
        copy.IsAlive() && !copy.SceneObject.ActiveInHierarchy;

    private static void ClearAway(DishwareComponent plate, StageToggle toggle)
    {
        var place = plate.Get<MovableComponent>()?.MovableTarget.Value.OrNull()?.TargetTransform;
        var isAtSeat = place.OrNull()?.Parent?.Get<SeatComponent>() != null;
        var copy = isAtSeat ? plate.SimpleDishwares.Find(IsUnused) : null;
        if (copy != null)
            HandOverDots(plate, copy);
        toggle.IsOn = false;
        if (!isAtSeat)
            return;
        if (copy != null)
            PutInPlaceOf(plate, copy);
        (copy ?? plate.SimpleDishwares.LastOrDefault())
            .OrNull()
            ?.Get<DirtComponent>()
            ?.IsDirty.Value = true;
    }

    /// <summary>Drops and grains that lie on the plate itself don't vanish with it.</summary>
    private static void HandOverDots(DishwareComponent plate, SimpleDishwareComponent copy)
    {
        if (plate.MeshRenderer.OrNull() is not { } used || copy.MeshRenderer is not { } shown)
            return;
        foreach (var dot in used.SceneObject.Children.ToArray())
            if (dot.Get<ParticleSystem>() != null)
            {
                dot.SetParent(shown.SceneObject, keepWorldPose: false);
                dot.Transform.ScaleTo(Vector3.Zero, DotSeconds).OnComplete(() => dot.Destroy());
            }
    }

    private static void PutInPlaceOf(DishwareComponent plate, SimpleDishwareComponent copy)
    {
        copy.Transform.Position = plate.Transform.Position;
        copy.Transform.Rotation = Quaternion.Identity;
        if (plate.MeshRenderer.OrNull() is { } used && copy.MeshRenderer is { } shown)
        {
            if (
                used.SharedMaterial!.Has(ShaderValue.Color)
                && shown.SharedMaterial!.Has(ShaderValue.Color)
            )
                shown.Material!.Color = used.SharedMaterial.Color;
            shown.Mesh!.Paint = [.. used.SharedMesh!.Paint];
            shown.Mesh.Uv = [.. used.SharedMesh.Uv];
            shown.Mesh.PaintAndUvChanged();
        }
        copy.SceneObject.SetActive(true);
    }
}
