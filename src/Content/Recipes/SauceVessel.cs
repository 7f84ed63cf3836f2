using Saucepan.Content.Condiments;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Content.Recipes;

/// <summary>A recipe item that pours a thick stream onto the sauce surface below it.</summary>
/// <param name="Model">It stands on its origin, with its opening at the top.</param>
internal sealed record SauceVessel(
    ContainerType Type,
    Prop Model,
    PourStyle Style,
    string Hex,
    int Level
)
{
    private PourVessel Vessel => new(Type, Model, Style, Mark.Sauce(Hex, .044f));

    public void Register(SoundEvents sounds) =>
        sounds.Effect(
            Vessel.Sound,
            () => CondimentSounds.Pouring(Style, Level),
            spread: .06f,
            Master.Effect - 3
        );

    /// <summary>It tips over whatever lies on "DropSurface", with its opening straight above the finger.</summary>
    public SceneObject Make(RecipeType recipe)
    {
        var item = new RecipeItem(Model.Name, Level, Model.Make).MakeDraggable(recipe, Type);
        item.Get<DragComponent>()!.ReleaseOffset = new(0, .15f, 0);
        item.Add(new PourComponent { ItemTemplate = Vessel.MakeItem(origin: 0), Interval = .1f });
        // The stream is what one sees; the drops in it are what lands.
        item.Add(
            new PourableParticlesComponent
            {
                DripdownParticle = Vessel.Mark!.MakeStream(Model.Name, PourAnimator.TipSeconds),
            }
        );
        var color = Color.Hex(Hex);
        item.Add(
            new FluidSauceComponent
            {
                SauceParticleTemplate = MakeDrop(),
                SauceColor = color,
                MushColor = color,
                WarmUpCount = 12,
            }
        );
        return item;
    }

    /// <summary>A single one, which ends at whatever it hits. It has no size: only the stream round it is seen.</summary>
    private SceneObject MakeDrop()
    {
        var drop = Vessel.Mark!.MakeStream($"{Model.Name}Drop", delay: 0);
        var particles = drop.Get<ParticleSystem>()!;
        (particles.Loops, particles.Duration, particles.IsJoined) = (false, .1f, false);
        (particles.EmissionRate, particles.Bursts) = (0, [new(0, 1)]);
        particles.StartSize = 0;
        particles.Collision.LayerMask |= LayerMaskUtilities.FoodMask;
        return drop;
    }
}
