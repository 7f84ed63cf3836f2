/*
 * Checks the camera's shake and fades, and the sun that moves along when the camera does. Effects
 * are asked for by publishing an event, which CameraVFXSystem carries out on the rig's lens and
 * mask, while LightTransitionSystem answers to the rig's camera target. Each test adds just the
 * systems it needs, after the constructor has built the rig.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Viewpoints;

public sealed class EffectTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Run(world));
    private readonly Rig rig;

    public EffectTests() => rig = new Rig(host.World);

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_shake_is_played_once_however_often_it_is_asked_for_and_gives_way_to_a_fade()
    {
        Rig.AddSystem<CameraVFXSystem>(host.World);
        Ask(CameraVFX.Shake);
        host.RunFor(0.1);
        Assert.NotEqual(Vector3.Zero, rig.Camera.Transform.LocalPosition);
        // The second request comes while the first shake is running. If it started the shake anew,
        // the lens would still be displaced 0.1 s later, just as it was 0.1 s after the first
        // request.
        Ask(CameraVFX.Shake);
        host.RunFor(0.1);
        Assert.Equal(
            (CameraVFX.None, Vector3.Zero),
            (rig.Effects.VFX.Value, rig.Camera.Transform.LocalPosition)
        );

        Ask(CameraVFX.Shake);
        host.Tick();
        // No time passes before the check, so the shake must be stopped and the lens put back
        // while the event is being published. In and out refer to the mask: FadeIn ends with it
        // opaque, FadeOut with it clear.
        Ask(CameraVFX.FadeIn);
        Assert.Equal(Vector3.Zero, rig.Camera.Transform.LocalPosition);
        host.RunFor(0.5);
        Assert.Equal(1, rig.Mask.Color.A);
        Ask(CameraVFX.FadeOut);
        host.RunFor(0.5);
        Assert.Equal(0, rig.Mask.Color.A);
    }

    [Fact]
    public void A_new_effect_system_finds_the_screen_uncovered()
    {
        Rig.AddSystem<CameraVFXSystem>(host.World).SceneObject.Destroy();
        host.Tick();

        // Both systems work on the same mask. Whatever the first one did to it before it was
        // destroyed, the second must end with alpha 0.
        Rig.AddSystem<CameraVFXSystem>(host.World);
        host.RunFor(1);

        Assert.Equal(0, rig.Mask.Color.A);
    }

    [Fact]
    public void The_sun_goes_along_in_the_cameras_time()
    {
        var sun = host.World.Scenes.Active.Add("Sun");
        sun.Add<Light>();
        Rig.Start(sun);
        var noon = host.World.Scenes.Active.Add("Noon");
        noon.Transform.Position = new(0, 4, 0);
        noon.Transform.Rotation = Turn.Euler(90, 0, 0);
        noon.Add(
            new LightTarget
            {
                CameraTargetTag = LightTarget.MaskOf(CameraTargetTag.Stove, CameraTargetTag.Oven),
                SequenceDelegate = new LightTweenSequence(),
            }
        );
        Rig.Start(noon);
        // The light is assigned only after AddSystem has activated the system, so two ticks pass
        // before the first move.
        Rig.AddSystem<LightTransitionSystem>(host.World).DirectionalLight =
            sun.Get<EntityBehaviour>()!;
        host.Tick(2);

        // Sink is not in the mask of tags above, so the sun stays where it is even after the 0.2 s
        // move is over. The move to the oven, which is in the mask, takes it along.
        rig.GoTo(rig.Add(CameraTargetTag.Sink, 0, 0.2f));
        host.RunFor(0.3);
        Assert.Equal(Vector3.Zero, sun.Transform.Position);

        rig.GoTo(rig.Add(CameraTargetTag.Oven, 0, 0.2f));
        host.RunFor(0.1);
        // The light target names no duration of its own. The sun is under way after 0.1 s and
        // there after 0.2 s because it takes the time of the camera's move.
        Assert.InRange(sun.Transform.Position.Y, 1, 3.9f);
        host.RunFor(0.1);

        Assert.Equal(
            (4, 0),
            (
                sun.Transform.Position.Y,
                MathF.Round(Turn.AngleBetween(Turn.Euler(90, 0, 0), sun.Transform.Rotation))
            )
        );
    }

    private static void Ask(CameraVFX effect) =>
        Container.Current.Resolve<IEventSystem>().Publish(new CameraVFXEvent { VFX = effect });
}
