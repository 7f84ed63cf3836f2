using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Dish.Decorations;

namespace Saucepan.Content.Dining.Decorations;

/// <summary>Sparkles for placing, a puff for clearing away, and the smoke in which the panel first comes.</summary>
internal static class DecorationEffects
{
    /// <summary>A ring that spreads over the cloth and rises.</summary>
    public static void AddSparkles(SceneObject table, bool isWide)
    {
        var puff = new SceneObject(isWide ? "WideSparkles" : "NarrowSparkles", table);
        var ring = AddBurst(
            puff,
            "sparkle",
            new(0, .04f, 0),
            EmissionKind.Ring,
            isWide ? .2f : .09f,
            new()
            {
                Bursts = [new(0, isWide ? 20 : 10), new(.12f, isWide ? 12 : 5)],
                StartLifetime = (.6f, .95f),
                StartSpeed = (.22f, .32f),
                StartSize = (.05f, .1f),
                Spin = (-90, 90),
                Gravity = -.4f,
            }
        );
        ring.SceneObject.SetActive(false);
        puff.Add(
            new DecorationParticleComponent { isWide = isWide, puffParticles = [ring.SceneObject] }
        );
        puff.Add<EntityBehaviour>();
    }

    /// <summary>A template; its copies last for its duration.</summary>
    public static ParticleSystem MakePuff()
    {
        var puff = AddBurst(
            new("Template"),
            "puff",
            default,
            EmissionKind.Cone,
            .045f,
            new()
            {
                Bursts = [new(0, 6)],
                StartLifetime = (.45f, .75f),
                StartSpeed = (.22f, .5f),
                StartSize = (.06f, .1f),
                SizeOverLifetime = [.5f, 1, 1, .7f, 0],
                // White would be lost on the tablecloth.
                StartColor = Sprays.Between("BFE6F5", "F3D3F0"),
                Gravity = .35f,
            }
        );
        puff.SceneObject.Name = "DecorationPuff";
        puff.Duration = .9f;
        return puff;
    }

    /// <summary>In the air where the Table view has the panel's tab.</summary>
    public static SceneObject AddSmoke(SceneObject table)
    {
        var smoke = AddBurst(
            table,
            "puff",
            new(0, 0, 1.8f),
            EmissionKind.Ball,
            .14f,
            new()
            {
                Bursts = [new(0, 18), new(.15f, 12)],
                StartLifetime = (.8f, 1.3f),
                StartSpeed = (.1f, .34f),
                StartSize = (.1f, .19f),
                SizeOverLifetime = [.4f, .9f, 1, .8f, 0],
                Gravity = -.12f,
            }
        ).SceneObject;
        smoke.Name = "PanelSmoke";
        return smoke;
    }

    /// <summary>It plays whenever it is switched on.</summary>
    private static ParticleSystem AddBurst(
        SceneObject parent,
        string drawing,
        Vector3 at,
        EmissionKind shape,
        float radius,
        ParticleSystem burst
    )
    {
        parent.AddSpray(drawing, at, Vector3.UnitY, 20, burst);
        (burst.EmissionShape.Kind, burst.EmissionShape.Radius) = (shape, radius);
        burst.PlaysOnEnable = true;
        return burst;
    }
}
