using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish.Dishware;

namespace Saucepan.Content.Serving;

/// <summary>A glass is held out with its drink, so it lies among the food and is cleared with it. Every order gets a new one.</summary>
internal sealed class FreshGlass : Behaviour
{
    [Persistent]
    public SceneObject? Template { get; set; }

    [Persistent]
    public DishwareComponent? Dishware { get; set; }

    protected override void OnEnable() =>
        // Not while the objects around it are still being activated.
        World.EndOfFrame.Post(() =>
        {
            if (!IsActiveAndEnabled || Dishware!.MeshRenderer.IsAlive())
                return;
            var glass = Template!.Copy();
            glass.SetParent(SceneObject, keepWorldPose: false);
            Dishware.MeshRenderer = glass.Get<MeshRenderer>();
            Stains.Wash(Dishware.MeshRenderer!.Mesh!);
        });
}
