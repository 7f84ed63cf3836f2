/*
 * Checks what can be touched at each viewpoint: the stations as hotspots, the toggles on them and
 * the panels that belong to a viewpoint. The constructor sets up four hotspots and the systems,
 * then lets the camera come to rest at the overview, where each test begins. A tap is a click
 * published on the hotspot's pointer, and the rig's CameraTarget shows at once whether it was
 * obeyed. Moves last 1 s and touches are ignored on the way, so the tests wait 1.1 s where they
 * need the camera at rest.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Viewpoints;

public sealed class HotspotTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Install(world));
    private readonly Rig rig;
    private readonly CameraTarget overview;
    private readonly CameraTarget stove;
    private readonly CameraTarget fridge;
    private readonly CameraTarget cleaning;

    public HotspotTests()
    {
        rig = new Rig(host.World);
        overview = Add(CameraTargetTag.Overview);
        stove = Add(CameraTargetTag.Stove);
        fridge = Add(CameraTargetTag.Fridge);
        cleaning = Add(CameraTargetTag.Cleaning);
        Rig.AddSystem<CameraTransitionSystem>(host.World);
        Rig.AddSystem<CameraInteractableSystem>(host.World);
        Rig.AddSystem<CameraTagToggleSystem>(host.World);
        rig.GoTo(overview);
        host.RunFor(1.1);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void From_the_overview_all_stations_react_from_a_station_only_the_way_back()
    {
        Tap(stove);
        Assert.Same(stove, rig.Component.CameraTarget.Value);
        // The camera has only just set off for the stove, so this tap is ignored because of the
        // move. The same tap after 1.1 s is ignored for another reason: the camera now rests at a
        // station.
        Tap(fridge);
        Assert.Same(stove, rig.Component.CameraTarget.Value);
        host.RunFor(1.1);

        Tap(fridge);
        Assert.Same(stove, rig.Component.CameraTarget.Value);
        // At the stove the overview reacts, but so does the cleaning station. The stove itself and
        // the fridge don't.
        Assert.Equal(
            [true, false, false, true],
            new[] { overview, stove, fridge, cleaning }.Select(Reacts)
        );
        Tap(overview);
        Assert.Same(overview, rig.Component.CameraTarget.Value);
    }

    [Fact]
    public void A_stations_toggle_rings_for_the_camera_and_springs_back()
    {
        var bell = stove.Get<StageToggle>()!;
        // Switching the toggle on acts like pressing a button: the camera gets its target
        // immediately, and the toggle goes off again on the next tick.
        bell.IsOn = true;
        Assert.Same(stove, rig.Component.CameraTarget.Value);
        host.Tick();
        Assert.False(bell.IsOn);

        // On the way nobody listens, but it springs back all the same.
        fridge.Get<StageToggle>()!.IsOn = true;
        host.Tick();
        Assert.Same(stove, rig.Component.CameraTarget.Value);
        Assert.False(fridge.Get<StageToggle>()!.IsOn);
    }

    [Fact]
    public void Tagged_panels_show_while_the_camera_rests_at_their_viewpoint()
    {
        var (knobs, knife) = (Panel(CameraTargetTag.Stove), Panel(CameraTargetTag.Slice));
        rig.GoTo(stove);
        // Halfway through the move the stove is already the target, but its panel has to wait
        // until the camera rests. On leaving it hides at once, without a tick in between.
        host.RunFor(0.5);
        Assert.False(knobs.IsOn);
        host.RunFor(0.6);
        Assert.Equal((true, false), (knobs.IsOn, knife.IsOn));

        rig.GoTo(overview);

        Assert.False(knobs.IsOn);
    }

    [Fact]
    public void Panels_that_were_there_before_the_camera_are_all_wired()
    {
        // The constructor has already put a camera into the first host, so a second one is needed
        // to have panels and systems before any camera.
        using var late = new GameHost(start: world => GameStart.Install(world));
        // Two panels with the same tag show up wiring that stops after the first match.
        var panels = new[]
        {
            Panel(CameraTargetTag.Stove, late),
            Panel(CameraTargetTag.Stove, late),
        };
        Rig.AddSystem<CameraTagToggleSystem>(late.World);
        Rig.AddSystem<CameraTransitionSystem>(late.World);
        // This tick lets the systems run while there is no camera for them to find.
        late.Tick();

        var camera = new Rig(late.World);
        camera.GoTo(camera.Add(CameraTargetTag.Stove, 1, 0.1f));
        late.RunFor(0.2);

        Assert.All(panels, panel => Assert.True(panel.IsOn));
    }

    private CameraTarget Add(CameraTargetTag tag)
    {
        // The number of the tag serves as x, which puts stations with different tags in different
        // places.
        var target = rig.Add(tag, (int)tag, 1);
        var thing = target.SceneObject;
        // The null among the touch areas makes sure that an empty entry does no harm.
        thing.Add(new InteractableComponent { TouchAreas = [thing.Transform, null] });
        thing.Add<StageToggle>();
        // Rig.Add has already made the object an entity, so components added since then are not
        // part of it. They have to be injected and handed to the entity here, or the systems that
        // look for them wouldn't find the hotspot.
        Orrin.Container.Current.Inject(thing);
        target
            .Get<Orrin.Scene.EntityBehaviour>()!
            .Entity.AddComponents([thing.Get<InteractableComponent>()!, thing.Get<StageToggle>()!]);
        return target;
    }

    private StageToggle Panel(CameraTargetTag tag, GameHost? other = null)
    {
        var panel = (other ?? host).World.Scenes.Active.Add("Panel");
        panel.Add(new CameraTagComponent { Tag = tag });
        var toggle = panel.Add<StageToggle>();
        // Unlike in Add above, the components are all there before Start, so they become part of
        // the entity without further steps.
        Rig.Start(panel);
        return toggle;
    }

    private static bool Reacts(CameraTarget hotspot) =>
        hotspot.Get<InteractableComponent>()!.IsInteractable.Value;

    /// <summary>
    /// The click carries no event data, so this works only as long as its listeners don't read any.
    /// </summary>
    private static void Tap(CameraTarget hotspot) =>
        hotspot.SceneObject.Pointer().Click.Publish(null!);
}
