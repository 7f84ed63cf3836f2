using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Recipes.Sandwich;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>Lays toppings flat where the finger lets them go. Those from a tapped tray are spread over the whole pizza.</summary>
public sealed class ToppingAction : StackingAction
{
    /// <summary>In metres: the middle of a topping lies no farther out.</summary>
    private const float Reach = .118f;

    /// <summary>The pieces of one handful lie this far apart.</summary>
    private const float Handful = .032f;

    /// <summary>The pizza is not counted as part of the stack.</summary>
    protected override float Clearance => .03f;

    protected override Vector3 Aside(
        AbsorberComponent plate,
        Transform target,
        int index,
        Vector3 extents
    )
    {
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        var way = new Vector3(sin, 0, cos);
        var finger = (target.Position - plate.Transform.Position) with { Y = 0 };
        // A tap leaves the pieces at their tray.
        if (finger.Length() > 2 * Reach)
            return way * Reach * MathF.Sqrt((index * 5 % 12 + .8f) / 12);
        var aside = finger + way * Handful * MathF.Sqrt(target.SceneObject.Children.Count - 1);
        return aside * MathF.Min(1, Reach / aside.Length());
    }
}
