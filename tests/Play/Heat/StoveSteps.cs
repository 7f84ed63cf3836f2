using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Heat;

/// <summary>What plays do at the stove.</summary>
public static class StoveSteps
{
    /// <summary>From the title to the pan on the burner, in the wok's open kitchen.</summary>
    public static void GoToStove(this Playthrough play)
    {
        play.ComeIn();
        play.OrderAndSkipTo("Wok", Step.Step2);
        play.GoTo(CameraTargetTag.Stove);
        play.Child.Wait(.5);
    }

    public static StoveComponent Stove(this PlayedGame play) =>
        play.World.Scenes.All<StoveComponent>().Single();

    /// <summary>Taps the knob until it stands at a level from 0 to 3.</summary>
    public static void TurnKnobTo(this PlayedGame play, int level)
    {
        for (var taps = 0; play.Stove().Level != level; taps++)
        {
            Assert.True(taps < 3, $"The knob stays at {play.Stove().Level}");
            play.Child.Tap("KnobMount/Knob");
            play.Child.Wait(.2);
        }
    }

    /// <summary>Taps a picture button, and waits until the cookware stands on the burner.</summary>
    public static void ChooseCookware(this PlayedGame play, HeatType type)
    {
        play.Child.TapOnceThere($"{type}Selector", 3);
        play.Child.Wait(1.2);
    }

    /// <summary>For scenes without a recipe, where no buttons are offered.</summary>
    public static void SwitchOnSelector(this PlayedGame play, HeatType type)
    {
        play.Resolve<StageToggleEntities>().GetStageToggle($"{type}Selector")!.IsOn = true;
        play.Child.Wait(1);
    }

    /// <summary>Tosses a tray's food in the hot pan, and sends it home when its first piece is ready.</summary>
    public static void FryUntil(
        this Playthrough play,
        int tray,
        Func<HeatableComponent, bool> isReady
    )
    {
        play.EmptyTray(tray);
        var food = play.OutOfTray(tray)[0].Heat();
        for (var tosses = 0; !isReady(food); tosses++)
        {
            Assert.True(tosses < 40, $"The {food.Name} doesn't get ready");
            play.Child.Wait(2);
            play.Child.Tap(play.Child.PlaceOf("Pan/Grip", mustBeOnTop: false));
        }
        play.ChooseCookware(HeatType.Boil);
        play.ChooseCookware(HeatType.Fry);
    }

    public static HeatableComponent Heat(this SceneObject food) => food.Get<HeatableComponent>()!;

    /// <summary>Of the vertex that lies highest or lowest now.</summary>
    public static Color PaintAt(this SceneObject food, bool top)
    {
        var mesh = food.Get<MeshRenderer>()!.SharedMesh!;
        return mesh.Paint[
            mesh.Vertices.Index()
                .MaxBy(vertex => food.Transform.TransformPoint(vertex.Item).Y * (top ? 1 : -1))
                .Index
        ];
    }
}
