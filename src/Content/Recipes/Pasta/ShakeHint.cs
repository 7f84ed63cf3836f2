/*
 * Builds a looping hint that moves a finger from the package to above the pot and shakes it there.
 * Build makes the object from Hint and adds WhilePotIsEmpty, which shows or flattens it at each
 * update by counting what the vessels hold.
 */
using Orrin;
using Saucepan.Content.Animators;
using Saucepan.Content.Cutting;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Ui.Hints;

namespace Saucepan.Content.Recipes.Pasta;

/// <summary>The hand that takes a package to the pot and shakes it there.</summary>
internal static class ShakeHint
{
    private const float Seconds = 3;
    private static readonly Vector2 Package = new(-330, -130),
        AbovePot = new(110, 170);

    public static readonly StageHint Hint = new(EnablableType.PastaStep1Stage1Hint, Vector2.Zero, 0)
    {
        Movements = KnifeHints.MakeController(
            new Clip("Shake", Seconds, loops: true).Pose(Gesture)
        ),
    };

    public static void Build(Scene scene) => Hint.Build(scene).Add<WhilePotIsEmpty>();

    private static void Gesture(Poser poser)
    {
        // Share is the part of the loop that has passed, so a share of .5 is 1.5 seconds.
        var time = poser.Share * Seconds;
        var place = Vector2.Lerp(Package, AbovePot, Rhythm.Rise(time, .4f, 1.1f));
        var size = Rhythm.Hold(time, 0, 2.8f, .25f);
        poser.Move("Finger", place.X, place.Y + 55 * Rhythm.Shake(time, 1.1f, 2.6f, 4), 0);
        poser.Scale("Finger", size, size, 1);
        poser.Scale("Mark", 0, 0, 1);
    }

    /// <summary>From the first piece on, another hand points to the knob.</summary>
    private sealed class WhilePotIsEmpty : Behaviour, IUpdated
    {
        [Inject]
        public StoveAbsorbers Vessels { get; set; } = null!;

        public void OnUpdate()
        {
            // A piece in any one vessel hides the hint; with no vessels the sum stays 0 and it
            // shows.
            var pieces = 0;
            for (var i = 0; i < Vessels.Entities.Count; i++)
                pieces += Vessels.Entities[i].Require<AbsorberComponent>().Items.Count;
            // UnitZ is a scale of (0, 0, 1): the hint loses its area but isn't disabled, so it can
            // come back when the count is 0 again.
            Transform.LocalScale = pieces == 0 ? Vector3.One : Vector3.UnitZ;
        }
    }
}
