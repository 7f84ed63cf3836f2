using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.StoveTop;

/// <summary>The pot on the stove: with water for boiling, and with a steamer in it for steaming.</summary>
internal static class BoilingPot
{
    private const float WaterHeight = .112f;
    private const float SteamerHeight = .095f;

    public static readonly Prop Water = new("Water", () => Pots.Surface(.1175f)) { Shade = 0 };

    /// <summary>Its floor lies close under the water, so that food seems to float and the rim doesn't hide it.</summary>
    private static readonly VesselTemplate Pot = Vessels.Of(AbsorbType.Pot) with
    {
        Model = Pots.Pot with { Hollow = Pots.Pot.Hollow with { FloorHeight = .08f } },
        Splashes = true,
    };

    private static readonly VesselTemplate Steamer = Vessels.Of(AbsorbType.Pot) with
    {
        Model = Pots.Steamer,
    };

    private static readonly AnimatorController LidMovements = MakeLidMovements();

    public static HeaterComponent Build(SceneObject parent)
    {
        var heater = Cookware.AddHeater(parent, "Pot", 1 / 128f, HeatType.Boil, HeatType.Steam);
        var root = heater.SceneObject;
        var temperature = root.Add(new TemperatureComponent { HeatingSpeed = 8 });

        var body = Cookware.Attach(Pots.Pot.Prop.Make(), root);
        body.Name = "Container";
        body.Find("Lid")!.SetActive(false);
        Pot.AddWalls(body);
        // Food may still be on its way home when one of the two absorbers is switched off.
        var food = Cookware.Child(body, "Food");
        var boiling = Cookware.Child(body, "PotAbsorb");
        Pot.AddAbsorber(boiling, food);

        var water = Cookware.Attach(Water.Make(), body, WaterHeight);
        water.Add(new PotWaterComponent { Temperature = temperature });
        Cookware
            .AddLiquid(water, heater, boiling.Get<AbsorberComponent>()!, "7CCBEE70", "F2FCFF")
            .Water = temperature;

        var steamer = Cookware.Attach(Pots.Steamer.Prop.Make(), root, SteamerHeight);
        var lid = steamer.Find("Lid")!;
        Steamer.AddWalls(steamer);
        Steamer.AddAbsorber(steamer, food);
        // A tap on a tray drops food at the middle of the picture, where the pot's front is.
        steamer
            .Find("InputAnchor")!
            .Add(
                new BoxCollider
                {
                    IsTrigger = true,
                    Center = new(0, -.05f, 0),
                    Size = new(.26f, .1f, .26f),
                }
            );

        root.Add(new PotComponent { Water = water.Transform });
        root.Add(
            new PotMode
            {
                Boiling = boiling,
                Steamer = steamer.Get<AbsorberComponent>()!,
                Lid = FurnishLid(lid),
                Steam = Cookware
                    .Attach(StoveEffects.MakeLidSteam(), steamer, Pots.Steamer.Hollow.RimHeight)
                    .Get<ParticleSystem>()!,
            }
        );
        root.Add<EntityBehaviour>();
        return heater;
    }

    private static LidComponent FurnishLid(SceneObject lid)
    {
        lid.Add(
            new HullCollider
            {
                IsTrigger = true,
                Points = HullCollider.Outermost(lid.Get<MeshRenderer>()!.SharedMesh!.Vertices),
            }
        );
        lid.Add(new InteractableComponent { TouchAreas = [lid.Transform] });
        lid.Add(new Animator { Controller = LidMovements });
        lid.Add<AnimationEvents>();
        var component = lid.Add<LidComponent>();
        lid.Add<EntityBehaviour>();
        return component;
    }

    /// <summary>Open, it leans against the pot's left side.</summary>
    private static AnimatorController MakeLidMovements()
    {
        var lid = new AnimatorController("Lid");
        var isOpen = lid.Bool("IsOpen");
        var layer = lid.Layer("Base Layer");
        var open = layer.State("Open", Swing("Open", 1, 1));
        var closing = layer.State(
            "Closing",
            Swing("Closing", 1, 0).Event(.36f, nameof(AnimationEvents.PlayAudio), "stove/lid")
        );
        var opening = layer.State(
            "Opening",
            Swing("Opening", 0, 1).Event(.36f, nameof(AnimationEvents.PlayAudio), "stove/lid")
        );
        open.To(closing, isOpen.IsOff).Blending(0);
        closing.To(opening, isOpen.IsOn).After(1).Blending(0);
        opening.To(open).Blending(0);
        return lid;

        static Clip Swing(string name, float from, float to) =>
            new Clip(name, .4f).Pose(p =>
            {
                var away = float.Lerp(from, to, Rhythm.Rise(p.Share, 0, 1));
                p.Move("", -.215f * away, -.125f * away + .36f * away * (1 - away), .02f * away);
                p.Turn("", 0, 0, 52 * away);
            });
    }
}
