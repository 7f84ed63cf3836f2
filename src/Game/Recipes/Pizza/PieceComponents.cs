using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>Takes components from a piece on the pizza and gives them back, keeping its entity in step.</summary>
internal static class PieceComponents
{
    public static void Strip<T>(this SceneObject piece)
        where T : Component
    {
        if (piece.Get<T>() is not { } component)
            return;
        piece.Get<EntityBehaviour>()?.Entity.RemoveComponent(component);
        component.DestroyNow();
    }

    /// <summary>Does nothing if the piece has one of that kind.</summary>
    public static void GiveBack<T>(this SceneObject piece, T component)
        where T : Component
    {
        if (piece.Get<T>() != null)
            return;
        var behaviour = piece.Get<EntityBehaviour>()!;
        (component as ComponentBehaviour)?.Initialize(behaviour.EventSystem!);
        behaviour.Entity.AddComponent(piece.Add(component));
    }

    public static void SetCollidersEnabled(this SceneObject piece, bool enabled)
    {
        foreach (var collider in piece.Components.OfType<Collider>())
            collider.Enabled = enabled;
    }

    /// <summary>
    /// Toppings brown slowly, so that at the lowest heat a child still finds its fish among the pineapple. At the highest
    /// they burn like any food.
    /// </summary>
    public static void SetBakingAsTopping(this SceneObject piece, bool isTopping)
    {
        if (piece.Get<HeatableComponent>() is { } food)
            (food.FrySpeed, food.BurnSpeed) = isTopping
                ? (0.55f, 1.2f)
                : (HeatableComponent.UsualFrySpeed, HeatableComponent.UsualBurnSpeed);
    }
}
