using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.StoveTop.Water;
using Saucepan.Content.Touches;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Stirring;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.StoveTop;

/// <summary>The spoon that stands in the pot's water. A finger anywhere over the pot turns it.</summary>
internal static class PotSpoon
{
    public const string Toggle = "PotSpoon";

    public static void Build(SceneObject pot)
    {
        var spoon = Cookware.Child(pot, Toggle, PotWater.Height);
        spoon.Transform.LocalEulerAngles = new(0, 125, 0);
        var model = Spoons.WoodenSpoon.Make();
        model.SetParent(spoon, keepWorldPose: false);
        model.Transform.LocalPosition = new(0, .012f, .074f);
        // Bowl down, broadside to its way round, with the handle leaning over the rim.
        model.Transform.LocalRotation = Turn.Euler(24, 0, 0) * Turn.Euler(0, 0, -90);

        var blade = new SceneObject("Blade", spoon) { Layer = LayerUtilities.IgnoreRaycast };
        blade.Transform.LocalPosition = new(0, -.04f, .065f);
        // Wider than the pot's drop point, which would catch the finger.
        var area = new SceneObject("TouchArea", spoon);
        area.Add(Cylinders.Trigger(.16f, -.02f, .05f));
        spoon.Add(new InteractableComponent { TouchAreas = [area.Transform] });
        spoon.Add(
            new StirrerComponent
            {
                Force = .2f,
                LayerMask = LayerUtilities.CombinedFoodLayer,
                Collider = blade.Add(
                    new BoxCollider { IsTrigger = true, Size = new(.04f, .11f, .09f) }
                ),
            }
        );
        spoon.Add<WaterComponent>();
        area.Add(new TouchAnswer { Look = model.Transform, Squash = .1f });
        spoon.Add<GrowsAndShrinks>();
        spoon.Add<StageToggle>();
        spoon.Add<ActivatableComponent>();
        spoon.Add<EntityBehaviour>();
    }
}
