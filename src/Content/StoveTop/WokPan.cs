/*
 * Builds the wok as a heater of the grill's heat type, with the prop, its walls and the wok's
 * behaviour on the heater's object. A second object beside it carries the selector that switches
 * to this pan. Build returns the heater alone; the selector is to be found by its public name.
 */
using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Content.StoveTop;

/// <summary>The wok on the stove. It is for curry alone, so it has no picture button: a stage list switches its selector.</summary>
internal static class WokPan
{
    public const string Selector = "GrillSelector";

    public static HeaterComponent Build(SceneObject parent)
    {
        var heater = Cookware.AddHeater(parent, "WokPan", 1 / 16f, HeatType.Grill);
        var wok = Cookware.Attach(Pots.Wok.Prop.Make(), heater.SceneObject);
        wok.Transform.LocalEulerAngles = new(0, 38, 0);
        Vessels.Of(AbsorbType.Wok).AddWalls(wok);
        heater.SceneObject.Add<WokPanComponent>();
        heater.SceneObject.Add<EntityBehaviour>();

        // A sibling of the heater, so that hiding the wok doesn't hide it too. Its HeatType must
        // stay the same as the heater's.
        var selector = new SceneObject(Selector, parent);
        selector.Add(new SwitchPanComponent { HeatType = HeatType.Grill });
        selector.Add<DragComponent>();
        selector.Add<StageToggle>();
        selector.Add<EntityBehaviour>();
        return heater;
    }
}
