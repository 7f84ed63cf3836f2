/*
 * Shows on a recipe item whether it is the chosen one. AddTo gives the item a Halo object and this
 * component, while AddLayer puts the states that move it on the animator's third layer;
 * LockMovements calls AddLayer as it builds its controller. The clips find their objects by name,
 * so Halo must be called the same in both methods. The light takes another way: the clips send
 * Glow events, which the component turns into emission on the item's renderer.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes;

/// <summary>A recipe item that can be chosen. On its animator's third layer the chosen one hops, and glows in a ring of light.</summary>
internal sealed class ChoiceLook : ComponentBehaviour, IClipListener
{
    /// <summary>One metre in radius.</summary>
    public static readonly Prop Halo = new("Ring", MakeHalo)
    {
        Glow = .55f,
        Shade = 0,
        CastsShadow = false,
    };

    private const string Glow = "Glow";

    /// <summary>
    /// Hopping and breathing both count as chosen, since only the Unselecting state is ruled out.
    /// </summary>
    public bool IsChosen =>
        Get<Animator>()!.GetCurrentAnimatorStateInfo(SelectableFoodLayers.SelectedLayer).NameHash
        != SelectableFoodStates.Unselecting;

    /// <param name="halfSize">Of the item's foot, across and in depth.</param>
    public static SceneObject AddTo(SceneObject item, Vector2 halfSize)
    {
        var ring = Halo.Make();
        // The ring hangs under an object of its own because the clips set that object's scale,
        // from 0 up to 1.15, and would otherwise overwrite the size given on the next line.
        ring.SetParent(new("Halo", item), keepWorldPose: false);
        ring.Transform.LocalScale = new(halfSize.X + .022f, .08f, halfSize.Y + .022f);
        item.Add<ChoiceLook>();
        return item;
    }

    public static void AddLayer(AnimatorController controller)
    {
        var layer = controller.Layer(SelectableFoodLayers.SelectedLayer);
        layer.State(
            nameof(SelectableFoodStates.Unselecting),
            new Clip("Rest", 1).Event(0, Glow, number: 0).Scale("Halo", (0, 0, 0, 0))
        );
        // Halo and Goods both end at scale 1, where Breathe starts, so nothing jumps when one
        // state follows the other.
        var hopping = layer.State(
            nameof(SelectableFoodStates.Selecting),
            new Clip("Hop", .7f)
                .Event(0, Glow, number: .14f)
                .Event(.1f, nameof(AnimationEvents.PlayParticles), LockMovements.Sparkles)
                .Scale("Halo", (0, .3f, 1, .3f), (.25f, 1.15f, 1, 1.15f), (.45f, 1, 1, 1))
                .Move("Goods", (.08f, 0, 0, 0), (.26f, 0, .06f, 0), (.44f, 0, 0, 0))
                .Scale(
                    "Goods",
                    (0, 1, 1, 1),
                    (.08f, 1.14f, .8f, 1.14f),
                    (.22f, .94f, 1.16f, .94f),
                    (.42f, 1, 1, 1),
                    (.5f, 1.12f, .86f, 1.12f),
                    (.7f, 1, 1, 1)
                )
        );
        var waiting = layer.State(
            "Selected",
            new Clip("Breathe", 1.4f, loops: true)
                .Scale("Halo", (0, 1, 1, 1), (.7f, 1.07f, 1, 1.07f), (1.4f, 1, 1, 1))
                .Scale("Goods", (0, 1, 1, 1), (.7f, 1.03f, 1.07f, 1.03f), (1.4f, 1, 1, 1))
        );
        hopping.To(waiting).After(1);
    }

    /// <summary>Its animator starts afresh when it comes back from behind its working copy, and would show the lock again.</summary>
    protected override void OnEnable()
    {
        if (Get<UnlockableFXComponent>()!.HasSeen.Value)
            Get<Animator>()!.Disable();
    }

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        // The event's number is the emission itself: .14 from the start of the hop, 0 at rest.
        if (called.Function == Glow)
            Get<UnlockableFXComponent>()!.Renderer!.Values.Set(ShaderValue.Emission, called.Number);
    }

    /// <summary>
    /// The profile runs from the foot of the rim, at radius 1, inwards to the middle. Paint goes by
    /// radius as well as height, because the rim's outer foot is at height 0 and would otherwise
    /// get the colour of the flat disc.
    /// </summary>
    private static Part MakeHalo() =>
        Part.Lathe(
                0,
                40,
                new(1, 0),
                new(.98f, .04f),
                new(.9f, .04f),
                new(.86f, .015f),
                new(0, .015f)
            )
            .Painted(p => new Paint(p.Y > .02f || Shape.Radius(p) > .9f ? "FFD84D" : "FFF3B8", 0));
}
