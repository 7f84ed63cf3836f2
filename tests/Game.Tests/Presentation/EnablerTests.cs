/*
 * Builds one button with an animator of two layers, Low and High, and checks which state each
 * layer shows after enabler commands are published. The constructor puts the button into the
 * host's active scene and ticks once. Each test then publishes events, lets time pass on the host
 * and compares States, which reads both layers back as names.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Game.Tests.Presentation;

public sealed class EnablerTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Run(world));
    private readonly Animator animator;

    public EnablerTests()
    {
        var controller = new AnimatorController("Button");
        foreach (var name in new[] { "Low", "High" })
        {
            var layer = controller.Layer(name);
            layer.State("Idle");
            layer.State("Hinting");
            layer.State("Maximizing");
        }
        var button = new SceneObject("Button");
        button.Add<EntityBehaviour>();
        animator = button.Add(new Animator { Controller = controller });
        // The number in each pair is the layer the type drives: RequiredHint moves High (1),
        // FoodMenu moves Low (0). The order of the list is the ranking.
        button.Add(
            new EnablableComponent
            {
                Preference = new()
                {
                    Types = [new(1, EnablableType.RequiredHint), new(0, EnablableType.FoodMenu)],
                },
            }
        );
        Container.Current.Inject(button);
        host.World.Scenes.Active.Add(button);
        host.Tick();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_objects_own_order_decides_and_only_one_command_counts()
    {
        // FoodMenu is published first, yet RequiredHint stands first in the button's Types. So
        // High hints, and Low never starts to maximize.
        Publish(
            new(EnablableType.FoodMenu, AnimatorCommands.Maximizing),
            new(EnablableType.RequiredHint, AnimatorCommands.Hinting)
        );
        host.Tick(3);
        Assert.Equal(("Low.Idle", "High.Hinting"), States);
    }

    [Fact]
    public void A_newer_command_replaces_the_one_that_still_waits()
    {
        Publish(
            new EnablableCommand(EnablableType.FoodMenu, AnimatorCommands.Maximizing, new(1, 1))
        );
        // The button doesn't list Moku, so this command moves neither layer.
        Publish(new EnablableCommand(EnablableType.Moku, AnimatorCommands.Hinting));
        host.RunFor(0.5);
        // Sent at 0.5 s, this takes the place of the waiting Maximizing and starts its own wait.
        // At 1.3 s Low is still idle, and at 1.6 s it hints.
        Publish(new EnablableCommand(EnablableType.FoodMenu, AnimatorCommands.Hinting, new(1, 1)));
        host.RunFor(0.8);
        Assert.Equal(("Low.Idle", "High.Idle"), States);
        host.RunFor(0.3);
        Assert.Equal(("Low.Hinting", "High.Idle"), States);
    }

    private (string, string) States => (StateOf(0), StateOf(1));

    /// <summary>
    /// Hashes can't be turned back into names, so the candidates are hashed and compared. Single
    /// throws for a state missing from the list, such as High.Maximizing.
    /// </summary>
    private string StateOf(int layer) =>
        new[] { "Low.Idle", "Low.Hinting", "Low.Maximizing", "High.Idle", "High.Hinting" }.Single(
            state => Animator.Hash(state) == animator.State(layer)
        );

    private static void Publish(params EnablableCommand[] commands) =>
        Container
            .Current.Resolve<IEventSystem>()
            .Publish(new EnablerPreferenceChangedEvent(new(new() { Enablables = [.. commands] })));
}
