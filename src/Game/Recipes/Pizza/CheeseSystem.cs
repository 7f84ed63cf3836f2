using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>A bowl of grated cheese.</summary>
public sealed class CheeseComponent : ComponentBehaviour
{
    /// <summary>The handful that follows the finger.</summary>
    [Persistent]
    public SceneObject? CheeseTemplate;

    /// <summary>Each shred is one of these, by chance.</summary>
    [Persistent]
    public SceneObject[] CheeseSpriteTemplates = [];

    /// <summary>Its cheese lies on the pizza.</summary>
    [Persistent]
    public bool IsAdded;

    /// <summary>Shreds in a handful.</summary>
    [Persistent]
    public int CheeseCount;
}

/// <summary>Hands out a handful of cheese from a bowl, and scatters it in two rings when it is dropped on the pizza.</summary>
public sealed class CheeseSystem : RecipePoolSystem
{
    private Group pizzaEntities = null!;
    private Group cheeseEntities = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        pizzaEntities = CreateGroup(typeof(PizzaComponent));
        cheeseEntities = CreateGroup(typeof(CheeseComponent), typeof(DragComponent));
    }

    protected override void Begin() => ForEach(cheeseEntities, SetUpBowl);

    protected override void WarmUp(RecipeType recipe)
    {
        if (recipe != RecipeType.Pizza)
        {
            Pool.TakeAll().ForEach(static handful => handful.Destroy());
            return;
        }
        ForEachOfRecipe(
            cheeseEntities,
            recipe,
            entity =>
            {
                if (
                    entity.Require<CheeseComponent>().CheeseTemplate is { } template
                    && !Pool.Knows(template)
                )
                    MakeHandful(template);
            }
        );
    }

    protected override void CleanUp() { }

    private void MakeHandful(SceneObject template)
    {
        var handful = TemplateFactory.Instantiate(template, SceneObject);
        handful.SetActive(false);
        Pool.Add(template, handful);
    }

    private void SetUpBowl(IEntity entity)
    {
        var (bowl, drag) = (entity.Require<CheeseComponent>(), entity.Require<DragComponent>());
        drag.EndWhenCameraRests(EventSystem).AddTo(Disposer, bowl);
        drag.Dragging.Where(dragging => dragging && !bowl.IsAdded)
            .Subscribe(_ => HandOut(bowl, drag))
            .AddTo(Disposer, bowl);
        drag.Target.Pairwise()
            .Where(target => target is (not null, null) && drag.Release)
            .Subscribe(_ => Drop(bowl))
            .AddTo(Disposer, bowl);
        // The bowl may go with the recipe while its handful is in the air.
        Disposable.Create(() => drag.Target.Value.OrNull()?.Destroy()).AddTo(Disposer, bowl);
    }

    private void HandOut(CheeseComponent bowl, DragComponent drag)
    {
        if (bowl.CheeseTemplate is not { } template || Pool.Take(template) is not { } handful)
            return;
        drag.StartPosition = handful.Transform.Position = drag.Transform.Position;
        drag.Target.Value = handful;
        handful.SetActive(true);
        // The drag destroys it, wherever it is let go.
        handful
            .Activity()
            .Destroyed.Subscribe(_ => MakeHandful(template))
            .AddTo(RecipeDisposer)
            .AddTo(bowl);
    }

    private void Drop(CheeseComponent bowl)
    {
        if (
            pizzaEntities.Entities.FirstOrDefault()?.Require<PizzaComponent>()
            is not {
                State.Value: PizzaState.AddedSauce or PizzaState.AddedCheese,
                PizzaSauce: { } sauce
            } pizza
        )
            return;
        bowl.SceneObject.SetActive(false);
        var area = sauce.Get<BoxCollider>()!.Bounds;
        var inner = (int)MathF.Ceiling(bowl.CheeseCount * .25f);
        ScatterRing(inner, .15f, .45f);
        ScatterRing(bowl.CheeseCount - inner, .45f, .75f);
        pizza.State.Value = PizzaState.AddedCheese;
        bowl.IsAdded = true;

        void ScatterRing(int count, float from, float to)
        {
            for (var i = 1; i <= count; i++)
            {
                var radius = float.Lerp(from, to, World.Chance.NextSingle()) * area.Extents.X;
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
                AddShred(
                    bowl,
                    sauce.SceneObject,
                    area.Center + new Vector3(radius * cos, area.Extents.Y, radius * sin)
                );
            }
        }
    }

    private void AddShred(CheeseComponent bowl, SceneObject sauce, Vector3 place)
    {
        var templates = bowl.CheeseSpriteTemplates;
        var shred = TemplateFactory.Instantiate(
            templates[World.Chance.Next(templates.Length)],
            sauce
        );
        shred.Transform.Position = place;
        shred.Transform.LocalEulerAngles = shred.Transform.LocalEulerAngles with
        {
            Y = World.Chance.NextSingle() * 360,
        };
        shred
            .Activity()
            .Deactivated.Merge(shred.Activity().Destroyed)
            .Take(1)
            .Subscribe(_ =>
            {
                bowl.IsAdded = false;
                bowl.SceneObject.SetActive(true);
            })
            .AddTo(RecipeDisposer)
            .AddTo(bowl);
        EventSystem.Publish(new CheeseAddRecord(shred));
    }
}
