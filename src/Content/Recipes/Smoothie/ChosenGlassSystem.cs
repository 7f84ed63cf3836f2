using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Recipes.Smoothie;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>What a glass gets when it is chosen. Before that it has nothing that would count as a drink.</summary>
internal sealed class GlassContents : ComponentBehaviour
{
    [Persistent]
    public SceneObject? Template { get; set; }
}

/// <summary>The chosen glass hops to the dishware and lies among its food: it is held out with its drink, and cleared with it.</summary>
internal sealed class ChosenGlassSystem : SystemBehaviour
{
    /// <summary>Less than the second after which the choice is tidied.</summary>
    private const double HopSeconds = .7;

    [Persistent]
    public SceneObject? Food { get; set; }

    protected override void OnEnable() =>
        OnEvent<SelectedGlassesEvent>(chosen =>
        {
            var glass = chosen.Entity.OwnObject()!;
            glass.SetParent(Food);
            glass.Transform.JumpTo(Food!.Transform.Position, height: .08f, jumps: 1, HopSeconds);
            TemplateFactory.Instantiate(glass.Get<GlassContents>()!.Template!, glass);
        });
}
