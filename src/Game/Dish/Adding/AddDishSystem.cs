using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Dish.Adding;

/// <summary>Puts the dish together from what lies on its dishware. The trays let go of that food; what lies beside goes back into them.</summary>
public sealed class AddDishSystem : SystemBehaviour
{
    private Group addDishes = null!;

    [Inject]
    public DishEntities DishEntities { get; set; } = null!;

    /// <summary>Sorts everything that the absorber has met into what it holds and what lies outside.</summary>
    public static void CheckInContainer(AbsorberComponent absorber)
    {
        if (absorber.Get<ContainerComponent>() is not { } volume)
            return;
        foreach (var item in absorber.AllItems.ToArray())
        {
            if (
                item.OrNull()?.GetInChildren<Collider>() is not { } collider
                || !item.ActiveSelf
                || InventoryComponent.FliesHome(item)
            )
                continue;
            absorber.OutsideItems.Remove(item);
            if (!volume.IsInContainer(collider))
            {
                absorber.OutsideItems.Add(item);
                absorber.Items.Remove(item);
            }
            else if (!absorber.Items.Contains(item))
                absorber.Items.Add(item);
        }
    }

    protected override void OnInitialize() =>
        addDishes = CreateGroup(typeof(AddDishComponent), typeof(StageToggle));

    protected override void OnEnable()
    {
        ForEach(addDishes, WatchToggle);
        OnEvent<UndoIngredientEvent>(undone =>
        {
            if (undone.Entity.OwnObject() is { } piece)
                foreach (var dish in DishEntities.Entities)
                    dish.Require<DishComponent>().Ingredients.Remove(piece.Transform);
        });
    }

    private void WatchToggle(IEntity entity)
    {
        var adding = entity.Require<AddDishComponent>();
        entity.Require<StageToggle>().OnTriggered(() => Assemble(adding)).AddTo(Disposer, adding);
    }

    private void Assemble(AddDishComponent adding)
    {
        if (DishEntities.GetDishAsync().Result is not { } dish)
            return;
        dish.SceneObject.SetParent(adding.Target.Value!.SceneObject);
        dish.Transform.LocalPosition = Vector3.Zero;
        if (adding.SceneObject.Parent?.GetInChildren<AbsorberComponent>() is { } absorber)
        {
            CheckInContainer(absorber);
            dish.Ingredients.RemoveAll(food =>
                food.IsAlive() && absorber.OutsideItems.Contains(food.SceneObject)
            );
        }
        var container = adding.Container.Value!.SceneObject;
        foreach (var food in dish.Ingredients)
            if (
                food.OrNull()?.SceneObject is { ActiveSelf: true } stray
                && !stray.LiesUnder(container)
            )
                PutBack(stray, adding);
        foreach (var child in container.Children)
            if (!dish.Ingredients.Contains(child.Transform) && !InventoryComponent.FliesHome(child))
                dish.Ingredients.Add(child.Transform);
        EventSystem.Publish(new AddToDishEvent([.. dish.Ingredients]));
    }

    private static void PutBack(SceneObject stray, AddDishComponent adding)
    {
        foreach (var body in stray.GetAllInChildren<Body>())
            body.Velocity = Vector3.Zero;
        stray.SetParent(adding.Container.Value!.SceneObject);
        stray.Transform.Position = adding.InputAnchor!.DrawPlace() + adding.Offset;
    }
}
