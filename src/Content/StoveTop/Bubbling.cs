/*
 * Drives the looks of hot oil from two things: the heat of its vessel and the list of food in it.
 * Each update eases the shimmer, bursts where food has just arrived, then draws random numbers of
 * bubbles for the open surface and for the edges of the food. Bubbles at food may also set off a
 * spit or some soot. Nothing here changes the food or the heat.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Content.StoveTop;

/// <summary>Lets hot oil shimmer, foam round the food in it, and spit. It lies on the oil's surface.</summary>
internal sealed class Bubbling : Behaviour, IUpdated
{
    private float shimmer;
    /// <summary>
    /// How many items there were at the last update; those from this index on count as new.
    /// </summary>
    private int pieces;

    public HeaterComponent Heater { get; init; } = null!;
    public AbsorberComponent Absorber { get; init; } = null!;
    public Color Streaks { get; init; }
    public ParticleSystem Foam { get; init; } = null!;
    public ParticleSystem Spits { get; init; } = null!;
    public ParticleSystem Soot { get; init; } = null!;

    /// <summary>Multiplies the number of bubbles.</summary>
    public float Froth { get; set; } = 1;

    public void OnUpdate()
    {
        var level = Heater.HeatIntensity.Value / Heater.HeatConductivity;
        // Each update closes 8% of the gap, so the glow glides to its goal: .12 when cold, .5 at
        // level 2.
        shimmer = float.Lerp(shimmer, level == 0 ? .12f : .3f + .1f * level, .08f);
        Get<MeshRenderer>()!.Values.Set(ShaderValue.Color1, Streaks.WithAlpha(shimmer));

        var items = Absorber.Items;
        if (level > 0 && Absorber.SceneObject.ActiveInHierarchy)
        {
            for (var i = pieces; i < items.Count; i++)
                Spit(items[i].Transform.Position, 6);
            // At level 2 and a froth of 1 the mean is .3, so about three updates in ten make a
            // bubble. The square root spreads the spots evenly instead of crowding them in the
            // middle.
            for (var i = Draw(level * .15f * Froth); i > 0; i--)
                Bubble(
                    Transform.Position + Around(new(.095f), MathF.Sqrt(World.Looks.NextSingle()))
                );
            // Without food the mean is zero and Draw gives 0, so no item is picked from an empty
            // list. More than three pieces foam no more than three.
            for (var i = Draw((1 + level) * Froth * MathF.Min(items.Count, 3) * .8f); i > 0; i--)
                SizzleAt(items[World.Looks.Next(items.Count)], level);
        }
        // Counted even while the oil is cold, so food already lying in it does not burst when the
        // heat comes on.
        pieces = items.Count;
    }

    private void SizzleAt(SceneObject food, float level)
    {
        // Food that is gone, has no collider, or hangs more than .004 above the oil makes no
        // bubbles.
        if (
            food.OrNull()?.Get<Collider>()?.Bounds is not { } box
            || box.Min.Y > Transform.Position.Y + .004f
        )
            return;
        var place = box.Center + Around(box.Extents, .7f + .35f * World.Looks.NextSingle());
        Bubble(place);
        // Froth multiplies the bubbles, so dividing by it keeps the number of spits about the
        // same.
        if (World.Looks.NextSingle() < .045f * level / Froth)
            Spit(place, 1);
        // Food without a HeatableComponent yields null here, and a comparison with null is false:
        // no soot.
        if (
            World.Looks.NextSingle()
            < food.Get<HeatableComponent>()?.BurntPercent.Value * .25f / Froth
        )
            Soot.Emit(new EmitParams { Position = place });
    }

    private void Bubble(Vector3 place)
    {
        var fromMiddle = (place - Transform.Position) with { Y = 0 };
        // The box round a long piece reaches through the wall.
        if (fromMiddle.Length() < .108f)
            Foam.Emit(
                new EmitParams
                {
                    Position = Transform.Position + fromMiddle + new Vector3(0, .002f, 0),
                }
            );
    }

    private void Spit(Vector3 place, int drops) =>
        Spits.Emit(new EmitParams { Position = place with { Y = Transform.Position.Y } }, drops);

    /// <summary>A whole number that is <paramref name="mean"/> on average.</summary>
    private int Draw(float mean) => (int)(mean + World.Looks.NextSingle());

    private Vector3 Around(Vector3 radii, float share)
    {
        var (sin, cos) = MathF.SinCos(World.Looks.NextSingle() * MathF.Tau);
        return new Vector3(cos, 0, sin) * radii * share;
    }
}
