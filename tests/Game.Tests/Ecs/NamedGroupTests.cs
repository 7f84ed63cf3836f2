/*
 * Checks which entities the game's named groups take in and which later changes move them. Make
 * puts components on a scene object tied to an entity, and Resolve fetches a group from the
 * container. Some groups follow changes as they happen while others keep an entity once it is in,
 * so the order of making, resolving and changing matters in these tests.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Game.Tests.Ecs;

public sealed class NamedGroupTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly Container container;

    public NamedGroupTests() => container = GameStart.Install(host.World);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Customers_come_and_go_with_their_state()
    {
        var character = new CharacterComponent();
        Make(
            character,
            new CustomerComponent(),
            new EaterComponent(),
            new Engine.Animation.Animator()
        );
        var (current, seated) = (Resolve<CurrentCustomers>(), Resolve<SeatedCustomers>());
        // Select is lazy: the states are set one by one while Assert.Equal walks the sequence, in
        // the numeric order of the enum. The expected pairs depend on that order, so a new state
        // needs a pair at its place. In the last state the customer is still current but no longer
        // seated.
        var counts = Enum.GetValues<CharacterState>()
            .Select(state =>
            {
                character.State.Value = state;
                return (current.Entities.Count, seated.Entities.Count);
            });
        Assert.Equal([(0, 0), (0, 0), (1, 1), (1, 1), (1, 1), (1, 1), (1, 1), (1, 0)], counts);
    }

    [Fact]
    public void Stove_heaters_are_cookware_whatever_they_do()
    {
        var pot = new HeaterComponent();
        Make(pot, new PotComponent());
        // A heater without a PotComponent has to stay out, or Assert.Single below would find two.
        Make(new HeaterComponent());
        var group = Resolve<StoveHeaters>();
        Assert.Same(pot, Assert.Single(group.Entities).GetComponent<HeaterComponent>());
        // The kind of heat is no part of the condition, so this must not put the pot out.
        pot.HeatType.Value = HeatType.Steam;
        Assert.Single(group.Entities);
    }

    [Fact]
    public void An_absorber_keeps_the_group_it_came_into()
    {
        var absorber = new AbsorberComponent { Type = AbsorbType.Wok };
        Make(absorber);
        // Both groups are resolved while Type is still Wok, because the type is judged on joining.
        // The change to Oven afterwards moves nothing, and the counts stay 1 and 0.
        var (stove, oven) = (Resolve<StoveAbsorbers>(), Resolve<OvenAbsorbers>());
        absorber.Type = AbsorbType.Oven;
        Assert.Equal((1, 0), (stove.Entities.Count, oven.Entities.Count));
    }

    [Fact]
    public void A_pasta_selector_stays_once_it_has_handed_out_a_package()
    {
        var selector = new PastaSelectorComponent();
        Make(selector, new DragComponent());
        var group = Resolve<PastaPackageSelectors>();
        Assert.Empty(group.Entities);
        // The first package lets the selector in, and going back to null does not put it out: the
        // condition has to be met only once.
        selector.CurrentPackage.Value = new PastaPackageComponent();
        selector.CurrentPackage.Value = null;
        Assert.Single(group.Entities);
        // The container hands out one shared instance, so those who resolve the group see the same
        // members.
        Assert.Same(group, Resolve<PastaPackageSelectors>());
    }

    private T Resolve<T>()
        where T : notnull => container.Resolve<T>();

    private void Make(params Component[] components)
    {
        var thing = new SceneObject("Thing");
        // EntityBehaviour ties the object to an entity, and it is through the entity that groups
        // find the components.
        thing.Add<EntityBehaviour>();
        foreach (var component in components)
            thing.Add(component);
        container.Inject(thing);
        host.World.Scenes.Active.Add(thing);
    }
}
