/*
 * Checks when a work area and a door react to touch. The scene has a board tagged for the Slice
 * view, two camera targets and a door with a sleeping handle. GoTo sends the camera by assigning
 * its target, and the tests read the resulting flags straight away, without ticking, so the
 * components must react while a value is being set.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Interaction;

public sealed class TouchTests : IDisposable
{
    private readonly Kitchen kitchen = new(scene =>
    {
        var board = Kitchen.AddBoard(scene).SceneObject;
        board.Add(new CameraTagComponent { Tag = CameraTargetTag.Slice });
        Kitchen.AddFood("Carrot", new(0, 0.03f, 0), scene);
        foreach (var tag in new[] { CameraTargetTag.Slice, CameraTargetTag.Stove })
            Kitchen.Add($"{tag}", default, scene).Add(new CameraTarget { Type = tag });
        var door = Kitchen.Add("Door", new(0.5f, 0.1f, 0), scene);
        var handle = new SceneObject("Handle", door);
        handle.Add(new BoxCollider { Size = new(0.1f) });
        // The handle sleeps from the start, so switching the door has to reach colliders of
        // inactive children as well.
        handle.SetActive(false);
        door.Add(new InteractableComponent { TouchAreas = [null, door.Transform] });
    });

    private TouchItemComponent Board => kitchen.Find<TouchItemComponent>("Board");

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void A_work_area_acts_from_the_moment_the_camera_is_sent_to_it()
    {
        Assert.False(Board.Interactable.Value);
        GoTo("Slice");
        Assert.True(Board.Interactable.Value);
        kitchen.Camera.State.Value = CameraState.Transitioning;
        // The board stays interactable while the camera is still travelling; its target decides,
        // not its arrival.
        Assert.True(Board.Interactable.Value);
        kitchen.Find<StageToggle>("Board").IsOn = false;
        Assert.False(Board.Interactable.Value);
        kitchen.Find<StageToggle>("Board").IsOn = true;
        Board.SceneObject.SetActive(false);
        Assert.False(Board.Interactable.Value);
        Board.SceneObject.SetActive(true);
        // Toggle and object can go off and on again without the camera being sent anew: the board
        // picks up the present target.
        Assert.True(Board.Interactable.Value);
        GoTo("Stove");
        Assert.False(Board.Interactable.Value);
    }

    [Fact]
    public void A_work_area_hears_touches_on_food_only_while_it_is_there()
    {
        var presses = 0;
        Board.OnPointerDown.Subscribe(_ => presses++);
        kitchen.Press(default);
        kitchen.Release();
        Board.SceneObject.SetActive(false);
        // The carrot is still there to be pressed, but the board is inactive, so the count stays
        // at 1.
        kitchen.Press(default);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void What_is_not_interactable_has_its_colliders_off_those_of_sleeping_parts_too()
    {
        var door = kitchen.Find<InteractableComponent>("Door");
        var handle = kitchen.Find<BoxCollider>("Door/Handle");
        door.IsInteractable.Value = false;
        Assert.False(handle.Enabled);
        door.IsInteractable.Value = true;
        Assert.True(handle.Enabled);
    }

    private void GoTo(string target) =>
        kitchen.Camera.CameraTarget.Value = kitchen.Find<CameraTarget>(target);
}
