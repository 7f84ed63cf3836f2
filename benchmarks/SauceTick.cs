/*
 * Measures the time and the allocated bytes of a tick in which sauce lies on a sheet. Measure runs
 * a game with one scene that holds the sauce system and the sheet, waits for the sauce's mesh,
 * puts the drops on, and then takes medians over the world's tick.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Game;
using Saucepan.Game.Fluids.Sauces;

namespace Saucepan.Bench;

/// <summary>40 drops spread on a sheet of 2,100 vertices, which is smoothed in every tick.</summary>
internal sealed class SauceTick
{
    [Figure("sauce-tick", "ms", 1)]
    [Figure("sauce-tick-bytes", "B", 0)]
    public void Measure()
    {
        using var host = new GameHost();
        GameStart.Run(host.World);
        // Made outside the scene's recipe, because the steps after loading still need it to place
        // drops and to stop the spreading.
        var sauce = new DeformableSauceComponent { BumpRange = .07f, SpreadSpeed = 2 };
        host.World.Scenes.Register(
            new(
                "Sauce",
                scene =>
                {
                    scene.Add("Sauces").Add<DeformableSauceSystem>();
                    var sheet = scene.Add("Sheet");
                    sheet.Add(
                        new MeshRenderer { SharedMesh = RoundSheet.Make("Sheet", .155f, 26) }
                    );
                    sheet.Add(sauce);
                    sheet.Add<EntityBehaviour>();
                }
            )
        );
        host.World.Scenes.Load("Sauce");
        host.RunUntil(() => sauce.CurrentMesh != null, "the sheet");
        sauce.Color.Value = Color.White;
        // The drops form a spiral: drop i lies at an angle of i radians, from .003 away from the
        // middle for the first to .12 for the last. No tick runs between the assignments.
        for (var i = 1; i <= 40; i++)
            sauce.HitPosition.Value = new Vector3(MathF.Sin(i), 0, MathF.Cos(i)) * .003f * i;
        // The drops stay at nearly their full size, where they cost most.
        host.Tick();
        // Without this the drops would go on spreading during the measurements, and the ticks
        // would not be alike.
        sauce.SpreadSpeed = 0;
        Figures.Report("sauce-tick", Median.Milliseconds(500, host.World.Tick));
        Figures.Report("sauce-tick-bytes", Median.Bytes(500, host.World.Tick));
    }
}
