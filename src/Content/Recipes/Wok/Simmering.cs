/*
 * Drives the look and sound of curry from three inputs: how full its pool is, whether it has begun
 * to cook, and the flame's level on a WokAnchor parent. OnStart finds the steam and hides the
 * domes; OnUpdate then sets colour and steam and moves the domes on. Begin puts a hidden dome on
 * the curry's sheet, and Swell ages it until it pops, perhaps with a sound.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>Curry over a flame blubs, steams and deepens in colour.</summary>
internal sealed class Simmering : ComponentBehaviour, IUpdated
{
    /// <summary>The child that holds the domes.</summary>
    public const string Bubbles = "Bubbles";

    private const string Blub = "stove/curry/blub";
    private const float SwellSeconds = 1.1f,
        DeepenSeconds = 3,
        BlubPauseSeconds = .45f;

    private IReadOnlyList<SceneObject> domes = [];
    private ParticleSystem steam = null!;

    /// <summary>For each dome, from 0 (not there) to 1 (it pops), and its radius then.</summary>
    private (float Age, float Size)[] swelling = [];
    private float deepened;
    /// <summary>
    /// Shared by the domes, so that pops close together make one sound between them.
    /// </summary>
    private double nextBlub;

    public static void Register(SoundEvents sounds) =>
        sounds.Effect(
            Blub,
            static () =>
                new Wave(.4)
                    .Add(Liquids.Bubble(21, rise: .5f))
                    .Add(Liquids.Bubble(13, rise: .3f), .09, .35f)
                    .Soft(),
            .18f,
            Master.Effect - 4
        );

    public void OnUpdate()
    {
        var pool = Get<CurryPool>()!;
        // Without a WokAnchor as parent there is no heat: steam and new domes stop, but the
        // deepened colour stays.
        var heat = pool.Fullness > .12f ? SceneObject.Parent?.Get<WokAnchor>()?.Heat ?? 0 : 0;
        var isCooked = Get<HeatableComponent>()!.CookedPercent.Value > 0 && pool.Fullness > .12f;
        // It climbs to 1 over three seconds of cooking, but drops to 0 at once when the pool is
        // nearly empty or uncooked.
        deepened = isCooked ? MathF.Min(deepened + Clock.Delta / DeepenSeconds, 1) : 0;
        Get<MeshRenderer>()!.Values.Set(ShaderValue.Curing, deepened);
        // Fully deepened over a flame of level 3, it gives 3 + 2 * 3 = 9 puffs a second.
        steam.EmissionRate = heat > 0 ? deepened * (3 + 2 * heat) : 0;
        for (var i = 0; i < swelling.Length; i++)
        {
            // A dome that has begun finishes even if the flame goes out. The chance to begin is
            // for each frame: .08 at level 3 when fully deepened.
            if (swelling[i].Age > 0)
                Swell(i);
            else if (heat > 0 && World.Looks.NextSingle() < (.02f + .02f * heat) * deepened)
                Begin(i, pool.Fullness);
        }
    }

    protected override void OnStart()
    {
        steam = SceneObject.Find("Steam")!.Get<ParticleSystem>()!;
        steam.StartColor = Color.White.WithAlpha(.55f);
        steam.PlaysOnEnable = true;
        steam.Play();
        domes = SceneObject.Find(Bubbles)!.Children.ToArray();
        // Runs parallel to the domes: the same index means the same dome.
        swelling = new (float, float)[domes.Count];
        foreach (var dome in domes)
            dome.SetActive(false);
    }

    private void Begin(int i, float fullness)
    {
        // The sheet's vertices go from its middle outwards.
        var mesh = Get<MeshRenderer>()!.SharedMesh!;
        // A fuller pool opens more of the sheet: with 1000 vertices and a fullness of .5, the pick
        // is from the first 275.
        var v = World.Looks.Next((int)(mesh.Vertices.Length * .55f * fullness));
        // Its age is still 0, so the dome may try again in the next frame.
        if (mesh.Uv[v].X > .4f)
            return;
        domes[i].Transform.LocalPosition = mesh.Vertices[v] - new Vector3(0, .001f, 0);
        domes[i].Get<MeshRenderer>()!.Values.Set(ShaderValue.Color, mesh.Paint[v].WithAlpha(1));
        domes[i].SetActive(true);
        swelling[i].Size = .012f + .01f * World.Looks.NextSingle();
        // Gives it an age above 0 and its first scale in the same frame, before the dome is seen
        // at an old size.
        Swell(i);
    }

    /// <summary>A dome grows slowly, then falls flat and wide.</summary>
    private void Swell(int i)
    {
        var age = swelling[i].Age += Clock.Delta / SwellSeconds;
        // The root makes it swell fast at first: at age .25 it has half its radius. Once popped is
        // 1, it is 1.35 times as wide and .02 of its size high.
        var (grown, popped) = (MathF.Sqrt(age), Shape.Soft(.8f, 1, age));
        var wide = grown * (1 + .35f * popped);
        domes[i].Transform.LocalScale =
            new Vector3(wide, grown * (1.02f - popped), wide) * swelling[i].Size;
        if (age < 1)
            return;
        swelling[i].Age = 0;
        domes[i].SetActive(false);
        if (World.Clock.Seconds < nextBlub)
            return;
        nextBlub = World.Clock.Seconds + BlubPauseSeconds;
        EventSystem!.PlaySound(Blub);
    }
}
