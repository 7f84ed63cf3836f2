/*
 * Gathers the behaviours that react to a StageToggle, a touch or a stored number: objects that
 * appear and vanish, groups, animators, plate parts and value cycles. Each test builds its objects
 * with Add, or with Element and Show where parents matter, changes one input and reads ActiveSelf
 * or an animator parameter. Time is advanced by ticks or seconds wherever a delay is part of the
 * rule.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class ToggleTests : IDisposable
{
    private readonly TestScreen screen = new();

    [Fact]
    public void An_object_comes_and_goes_with_its_toggle_and_its_delays()
    {
        var toggle = new StageToggle { IsOn = true };
        var lid = Add("Lid", toggle, new ActivatableComponent { DisableDelay = 1 });
        screen.Tick(3);

        toggle.IsOn = false;
        // The first delay would end half a second into the following run, so a delay that was not
        // called off would show itself there.
        screen.RunFor(0.5);
        toggle.IsOn = true;
        screen.RunFor(1);
        // Switched on again in time, it is not hidden by the delay that began before.
        Assert.True(lid.ActiveSelf);

        toggle.IsOn = false;
        screen.RunFor(0.9);
        Assert.True(lid.ActiveSelf);
        // Together with the 0.9 s before, this completes the delay of 1 s, counted anew from the
        // second switching off.
        screen.RunFor(0.1);
        Assert.False(lid.ActiveSelf);
    }

    [Fact]
    public void An_object_that_starts_off_is_awake_for_one_frame()
    {
        // The first look comes before any tick and finds the lid off although Show has just
        // activated it. It is on after the first tick and off for good after the second.
        var lid = Add("Lid", new StageToggle(), new ActivatableComponent());
        var awake = new List<bool>();
        for (var i = 0; i < 4; i++)
        {
            awake.Add(lid.ActiveSelf);
            screen.Tick();
        }
        Assert.Equal([false, true, false, false], awake);
    }

    [Fact]
    public void Of_a_group_only_the_last_one_switched_on_stays_on()
    {
        var group = new StageToggleGroup();
        Add("Group", group);
        var toggles = Enumerable
            .Range(0, 3)
            .Select(_ => new StageToggle { group = group })
            .ToArray();
        foreach (var toggle in toggles)
            Add("Tool", toggle);

        toggles[0].IsOn = true;
        toggles[2].IsOn = true;
        Assert.Equal([false, false, true], toggles.Select(toggle => toggle.IsOn));
        // Switching off the last one leaves the whole group off; the first toggle does not come
        // back.
        toggles[2].IsOn = false;
        Assert.DoesNotContain(toggles, toggle => toggle.IsOn);
    }

    [Fact]
    public void An_animator_follows_toggles_that_come_later()
    {
        // The flap wakes while no toggle lies at Oven/Door, so it has to notice the one that
        // appears later.
        var flap = Add(
            "Flap",
            Animator("IsOpen"),
            new ToggleAnimationComponent { ToggleName = "Oven/Door", Trigger = "IsOpen" }
        );
        var oven = screen.Element("Oven", default, new(100));
        screen.Element("Door", default, new(100), oven, new StageToggle { IsOn = true });
        // This door has the right name but no oven above it, and its toggle is off. A flap that
        // went by the last name alone would stay shut.
        Add("Door", new StageToggle());
        Assert.False(Reads(flap, "IsOpen"));
        screen.Show(oven);
        Assert.True(Reads(flap, "IsOpen"));
    }

    [Theory]
    [InlineData("Container", true, false)]
    [InlineData("Container", false, true)]
    [InlineData("Rim", true, true)]
    public void Only_a_plates_container_hides_with_its_toggle(string name, bool onPlate, bool shows)
    {
        var below = screen.Element("Plate", default, new(100));
        if (onPlate)
            below.Add(new DishwareComponent());
        // The toggle is off and there is no ActivatableComponent, so hiding depends on the name
        // and on the DishwareComponent above. Only the first row has both.
        var part = screen.Element(name, default, new(50), below, new StageToggle());
        screen.Show(below);

        Assert.Equal(shows, part.ActiveSelf);
    }

    [Fact]
    public void A_tapped_thing_moves_only_while_it_may_be_touched()
    {
        var door = screen.Element("Door", new(200, 0), new(100));
        // The empty first area must not keep the door from being found in the second.
        var interactable = new InteractableComponent { TouchAreas = [null, door.Transform] };
        door.Add(Animator("Ring"));
        door.Add(interactable);
        door.Add(new TapAnimationComponent { Trigger = "Ring" });
        screen.Show(door);
        // The refused tap comes first, so the parameter cannot still be set from an allowed one.
        interactable.IsInteractable.Value = false;
        screen.Tap(door);
        Assert.False(Reads(door, "Ring"));
        interactable.IsInteractable.Value = true;
        screen.Tap(door);
        Assert.True(Reads(door, "Ring"));
    }

    [Theory]
    [InlineData(2, 5)]
    [InlineData(5, 0)]
    [InlineData(3, 0)]
    public void A_number_goes_round_through_its_values(int before, int after)
    {
        var animator = Animator("Power");
        Add("Juicer", animator);
        var knob = new ToggleAnimatorIntBehaviour();
        // The round runs 0, 2, 5 and back to 0. From 2 it goes to 5, from 5 it wraps to 0, and 3,
        // which is not in the list, also leads to 0.
        var toggle = new AnimatorIntToggle
        {
            ParameterName = "Power",
            Values = [0, 2, 5],
            TargetAnimator = animator,
        };
        knob.actions.Add(toggle, [animator.SetInt]);
        // The start value is given to the animator only, so the knob has to read it from there
        // before it picks the next.
        animator.SetInt(toggle.ParameterHash, before);

        knob.Execute();

        Assert.Equal(after, animator.GetInt(toggle.ParameterHash));
    }

    public void Dispose() => screen.Dispose();

    private SceneObject Add(string name, params Component[] components) =>
        screen.Show(screen.Element(name, default, new(100), null, components));

    /// <summary>
    /// Makes an animator with one resting state and a single int parameter, which the tests read
    /// back as a number or, through Reads, as a yes or no.
    /// </summary>
    private static Animator Animator(string parameter)
    {
        var controller = new AnimatorController("Thing");
        controller.Int(parameter);
        controller.Layer("Base Layer").State("Rest");
        return new Animator { Controller = controller };
    }

    /// <summary>
    /// The longer name is needed because Animator alone would mean the method above.
    /// </summary>
    private static bool Reads(SceneObject thing, string parameter) =>
        thing.Get<Animator>()!.GetBool(Engine.Animation.Animator.Hash(parameter));
}
