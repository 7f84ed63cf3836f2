using Saucepan.Content.Cooking;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Movables;

namespace Saucepan.Content.StoveTop;

/// <summary>What the cookware on the stove has in common. All of it stands on its own origin.</summary>
internal static class Cookware
{
    /// <summary>A heater that hops onto the burner and off. Add the <see cref="EntityBehaviour"/> when it is complete.</summary>
    /// <param name="conductivity">A power of two, so that dividing by it gives the knob's level back exactly.</param>
    public static HeaterComponent AddHeater(
        SceneObject parent,
        string name,
        float conductivity,
        params HeatType[] types
    )
    {
        var root = new SceneObject(name, parent);
        var bottom = Child(root, "FirePlane", -.003f).Transform;
        bottom.LocalEulerAngles = new(180, 0, 0);
        root.Add<MovableComponent>();
        root.Add<GrowsAndShrinks>();
        return root.Add(
            new HeaterComponent
            {
                HeatType = { Value = types[0] },
                SupportedHeatTypes = types,
                HeatOrigin = root.Transform,
                HeatInterval = .1f,
                HeatConductivity = conductivity,
                FirePlane = bottom,
            }
        );
    }

    public static SceneObject Child(SceneObject parent, string name, float height = 0) =>
        Attach(new SceneObject(name), parent, height);

    public static SceneObject Attach(SceneObject thing, SceneObject parent, float height = 0)
    {
        thing.SetParent(parent, keepWorldPose: false);
        thing.Transform.LocalPosition = new(0, height, 0);
        return thing;
    }

    /// <summary>Where a finger takes a handle that points along +x; much thicker than the handle looks.</summary>
    public static Transform AddGrip(SceneObject parent, Vector3 middle, float length)
    {
        var grip = new SceneObject("Grip", parent);
        grip.Transform.LocalPosition = middle;
        grip.Add(new BoxCollider { IsTrigger = true, Size = new(length, .05f, .08f) });
        return grip.Transform;
    }

    /// <summary>A see-through surface with drifting streaks of light, and what bubbles in it.</summary>
    public static Bubbling AddLiquid(
        SceneObject liquid,
        HeaterComponent heater,
        AbsorberComponent absorber,
        string color,
        string streaks
    )
    {
        var material = new Material(liquid.Name, Shader.Liquid) { IsTransparent = true };
        material.Values.Set(ShaderValue.MainColor, Color.Hex(color));
        var surface = liquid.Get<MeshRenderer>()!;
        (surface.SharedMaterial, surface.CastsShadow, surface.SortingOrder) = (material, false, -1);
        return liquid.Add(
            new Bubbling
            {
                Heater = heater,
                Absorber = absorber,
                Streaks = Color.Hex(streaks),
                Foam = Attach(StoveEffects.MakeFoam(Color.Hex(streaks)), heater.SceneObject)
                    .Get<ParticleSystem>()!,
                Spits = Attach(StoveEffects.MakeSpits(Color.Hex(streaks)), heater.SceneObject)
                    .Get<ParticleSystem>()!,
                Soot = Attach(StoveEffects.MakeSoot(), heater.SceneObject).Get<ParticleSystem>()!,
            }
        );
    }
}
