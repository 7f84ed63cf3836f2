/*
 * Publishes stage navigation events and checks which event mask the camera's raycaster ends up
 * with. The constructor runs the game, then registers and loads a scene with a camera and two
 * objects that carry masks, and ticks so that these are in place. The test goes through MaskAfter,
 * which publishes, ticks and reads the mask back. The raycaster is shared by the four checks, so a
 * later one starts from the mask that the one before it left.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.InputMasks;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Interaction;

public sealed class EventMaskTests : IDisposable
{
    private static readonly StepStage SecondStep = new(Step.Step2, Stage.Stage1);

    private readonly GameHost host = new();
    private readonly IEventSystem events;
    /// <summary>
    /// 99 differs from the 1 and 2 of the scene's masks, so reading 99 back shows that the camera's
    /// starting mask was restored.
    /// </summary>
    private readonly PointerRaycaster raycaster = new() { EventMask = 99 };

    public EventMaskTests()
    {
        events = GameStart.Run(host.World).Resolve<IEventSystem>();
        host.World.Scenes.Register(
            new(
                "Kitchen",
                scene =>
                {
                    var camera = scene.Add("Camera");
                    camera.Add<EntityBehaviour>();
                    camera.Add<Camera>();
                    camera.Add<CameraComponent>();
                    camera.Add(raycaster);

                    AddMasks(scene.Add("General"), new(CameraTargetTag.Oven, 1));
                    var pizza = scene.Add("Pizza");
                    AddMasks(pizza, new(CameraTargetTag.Oven, 2));
                    pizza.Add(new RecipeTagComponent { RecipeName = RecipeType.Pizza });
                    // The tag holds sets of bits, while SecondStep holds plain enum values, hence
                    // the shifts.
                    pizza.Add(
                        new StageTagComponent
                        {
                            State = new(
                                (Step)(1 << (int)Step.Step2),
                                (Stage)(1 << (int)Stage.Stage1)
                            ),
                        }
                    );
                }
            )
        );
        host.World.Scenes.Load("Kitchen");
        host.Tick();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_recipes_own_mask_comes_first_then_the_general_one_then_the_cameras()
    {
        Assert.Equal(2, MaskAfter(RecipeType.Pizza, SecondStep, CameraTargetTag.Oven));
        // The default position lacks the pizza's step and stage, so its mask of 2 drops out and
        // the general 1 applies.
        Assert.Equal(1, MaskAfter(RecipeType.Pizza, default, CameraTargetTag.Oven));
        Assert.Equal(1, MaskAfter(RecipeType.Salad, SecondStep, CameraTargetTag.Oven));
        // Neither object has a mask for the sink. The raycaster still holds 1 from the check
        // before, so 99 has to be put back actively.
        Assert.Equal(99, MaskAfter(RecipeType.Pizza, SecondStep, CameraTargetTag.Sink));
    }

    private int MaskAfter(RecipeType recipe, StepStage position, CameraTargetTag tag)
    {
        var before = raycaster.EventMask;
        events.Publish(
            new StageNavigationEvent(position, recipe, CameraState.Idle, new CameraTarget(), tag)
        );
        // Publishing alone must leave the mask as it was; the change is due in the tick that
        // follows.
        Assert.Equal(before, raycaster.EventMask);
        host.Tick();
        return raycaster.EventMask;
    }

    private static void AddMasks(SceneObject thing, EventMask mask)
    {
        thing.Add<EntityBehaviour>();
        thing.Add(new EventMaskComponent { Masks = [mask] });
    }
}
