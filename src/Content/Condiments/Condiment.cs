using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Dish.Spicing;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Content.Condiments;

/// <summary>Something that the child takes to the dish: a <see cref="PourVessel"/>, a <see cref="Pinch"/> or a <see cref="Topping"/>.</summary>
internal abstract record Condiment(ContainerType Type, Prop Model) : IMakeable
{
    /// <summary>
    /// From the point under the finger to where things pour from: 12 cm up, and a little back, so that the finger
    /// doesn't hide where they land.
    /// </summary>
    protected static readonly Vector3 AboveFood = new(0, .125f, -.02f);

    private static readonly int DishSurfaces = Layers.Mask(
        "Kitchenware",
        Layers.Food,
        "DeformableSauce"
    );

    public string Name { get; init; } = Model.Name;

    /// <summary>How many lie side by side, each for one use.</summary>
    public int Count { get; init; } = 1;

    /// <summary>What one use adds to the dish; null: nothing.</summary>
    public (Taste Taste, int Level)? Spice { get; init; }

    public void Prepare() => Model.Prepare();

    /// <summary>The template of the source, which stays in its place.</summary>
    public abstract SceneObject Make();

    protected void AddSpice(SceneObject thing)
    {
        if (Spice is not var (taste, level))
            return;
        SpiceComponent spice = taste switch
        {
            Taste.Spicy => new SpicyComponent(),
            Taste.Pepper => new PepperComponent(),
            Taste.Sour => new SourComponent(),
            _ => new SaltyComponent(),
        };
        thing.Add(spice).Level = level;
    }

    /// <summary>Lets a finger take it, anywhere in a box round its origin.</summary>
    protected DragComponent AddDrag(SceneObject source, Vector3 touchSize)
    {
        source.Name = Name;
        source.Layer = LayerUtilities.DecorationLayer;
        source.Add(new BoxCollider { IsTrigger = true, Size = touchSize });
        source.Add(new CondimentComponent { ContainerType = Type });
        source.Add(new DrawnTouchAnswer { Sound = TouchSounds.Clink });
        source.Add<EntityBehaviour>();
        return source.Add(
            new DragComponent
            {
                HoldsOrigin = true,
                // Towards the camera: it stays near the finger, yet clears the other bottles.
                DragOffset = new(0, .17f, .12f),
                ReleaseOffset = AboveFood,
                Angle = new(0, 90),
                draggerMask = DishSurfaces | Layers.Mask("Static"),
                releaseMask = DishSurfaces,
                UseTap = false,
                RenderTouchObjectWhileDragging = false,
                DestroyTargetAfterReleaseFalse = false,
            }
        );
    }

    /// <summary>A source that shows the model, and from which the finger takes a copy.</summary>
    protected SceneObject MakeSourceOf(SceneObject copy)
    {
        copy.Add(new CondimentComponent { ContainerType = Type });
        AddSpice(copy);
        copy.Add<EntityBehaviour>();

        var source = Model.Make();
        source.Add(new DragCondimentComponent { Condiment = copy });
        var drag = AddDrag(source, new(.076f, .05f, .076f));
        drag.BackToOriginAfterReleaseTrue = false;
        drag.InactiveTargetAfterReleaseFalse = true;
        return source;
    }
}
