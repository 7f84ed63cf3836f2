using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Condiments;

/// <summary>A shaker or bottle that pours as long as it is held over the dish, again and again.</summary>
/// <param name="Mark">Null: it leaves none, and something else shows what it pours.</param>
internal sealed record PourVessel(ContainerType Type, Prop Model, PourStyle Style, Mark? Mark)
    : Condiment(Type, Model)
{
    /// <summary>Its animation plays it in every round, and stops it.</summary>
    public string Sound => $"preparationBoard/pour/{Name}";

    /// <summary>Its origin is its middle, by which it is carried.</summary>
    public float HalfHeight =>
        Model
            .Make()
            .GetAllInChildren<MeshRenderer>(includeInactive: true)
            .Max(static piece => piece.Bounds.Max.Y) / 2;

    public override SceneObject Make()
    {
        var half = HalfHeight;
        var vessel = new SceneObject();
        AddModel(vessel, -half);
        AddDrag(vessel, new(.067f, half * 2 + .01f, .06f));
        vessel.Add(new PourComponent { ItemTemplate = MakeItem(half) });
        AddSpice(vessel);
        Mark?.AddTo(vessel, PourAnimator.TipSeconds);
        return vessel;
    }

    /// <summary>It turns round its opening, which the animation brings to the origin.</summary>
    /// <param name="origin">Its height above the vessel's foot.</param>
    public SceneObject MakeItem(float origin)
    {
        var opening = (Style == PourStyle.Twist ? 0 : 2 * HalfHeight) - origin;
        var item = new SceneObject($"Carried{Name}");
        var spout = new SceneObject(PourAnimator.Spout, item);
        spout.Transform.LocalPosition = new(0, opening, 0);
        AddModel(new(PourAnimator.Body, spout), -origin - opening);
        item.Add(new PourItemComponent { PourPoint = spout.Transform });
        item.Add(new Animator { Controller = PourAnimator.Make(Style, opening, Sound) });
        item.Add<AudioBehaviour>();
        item.Add<SmoothFollow>();
        item.Add<EntityBehaviour>();
        return item;
    }

    private void AddModel(SceneObject parent, float height)
    {
        var model = Model.Make();
        model.Name = "Model";
        model.SetParent(parent, keepWorldPose: false);
        model.Transform.LocalPosition = new(0, height, 0);
    }
}
