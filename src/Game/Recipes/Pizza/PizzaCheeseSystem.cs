using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>A shred of cheese. Its children show it until the pizza is done; then its own renderer does, which a knife can cut.</summary>
public sealed class PizzaCheeseComponent : ComponentBehaviour
{
    public static readonly int Melt = Animator.Hash("Melt"),
        MeltCheese = Animator.Hash("MeltCheese");
}

/// <summary>Shows each shred of cheese as the pizza's state asks: hidden, raw, melting or melted.</summary>
public sealed class PizzaCheeseSystem : PizzaPartSystem
{
    private Group pizzaCheeseEntities = null!;

    public required Mesh CompleteCheeseMesh { get; init; }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        pizzaCheeseEntities = CreateGroup(
            typeof(PizzaCheeseComponent),
            typeof(MeshRenderer),
            typeof(Animator)
        );
    }

    protected override void SetUpPizza(PizzaComponent pizza) =>
        ForEach(
                pizzaCheeseEntities,
                shred =>
                {
                    // A part of a cut has its mesh already, and stays as it is.
                    if (shred.Require<MeshRenderer>().SharedMesh == null)
                        OnState(
                            pizza,
                            shred.Require<PizzaCheeseComponent>(),
                            state => ShowState(shred, state)
                        );
                }
            )
            .AddTo(pizza);

    private void ShowState(IEntity entity, PizzaState state)
    {
        var (shred, animator) = (entity.ViewTransform().SceneObject, entity.Require<Animator>());
        var isDone = state == PizzaState.Done;
        entity.Require<MeshRenderer>().SharedMesh = isDone ? CompleteCheeseMesh : null;
        foreach (var look in shred.Children)
            look.SetActive(!isDone);
        shred.SetActive(state > PizzaState.AddedSauce);
        if (!shred.ActiveInHierarchy)
            return;
        animator.SetBool(PizzaCheeseComponent.Melt, state >= PizzaState.Baked);
        if (isDone)
            animator.CrossFade(PizzaCheeseComponent.MeltCheese, 0, normalizedTime: 1);
    }
}
