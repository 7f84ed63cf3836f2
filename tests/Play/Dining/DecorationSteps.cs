using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Play.Dining;

/// <summary>Laying the table, by touches. The panel is there while guests wait to order, from the second meal on.</summary>
public static class DecorationSteps
{
    public static StageToggle DecorationTray(this Playthrough play) =>
        play.Find("DecorationPanel/Tray").Get<StageToggle>()!;

    /// <summary>Waits for the panel, and taps its tab unless it is open.</summary>
    public static void OpenDecorations(this Playthrough play)
    {
        play.Child.WaitFor("DecorationPanel");
        play.Child.Wait(.5);
        if (!play.DecorationTray().IsOn)
            play.Child.Tap("DecorationTab");
        play.Child.Wait(.5);
    }

    /// <summary>From left to right.</summary>
    public static DecorationItemComponent[] DecorationEntries(this Playthrough play) =>
        [.. play.Find("DecorationPanel").GetAllInChildren<DecorationItemComponent>()];

    public static DecorationItemComponent DecorationEntry(this Playthrough play, string name) =>
        play.DecorationEntries().Single(entry => entry.ItemTemplate!.Name == name);

    /// <summary>Scrolls the open panel until the entry can be touched, and says where.</summary>
    public static Vector2 ScrollTo(this Playthrough play, string name)
    {
        var entry = play.DecorationEntry(name).Transform;
        var middle = new Vector2(play.World.Screen.Size.Value.X / 2, 90);
        for (var swipes = 0; MathF.Abs(entry.Position.X - middle.X - 55) > 420; swipes++)
        {
            Assert.True(swipes < 10, $"{name} can't be reached");
            var reach = new Vector2(MathF.CopySign(340, entry.Position.X - middle.X), 0);
            play.Child.Hold(middle + reach);
            play.Child.Carry(middle - reach, .1);
            // The list comes to rest under the finger, and then springs back from its end.
            play.Child.Wait(.6);
            play.Child.LetGo();
            play.Child.Wait(.4);
        }

        return new(entry.Position.X, entry.Position.Y);
    }

    /// <summary>Pulls at the entry and carries the finger to that half of the table, without letting go.</summary>
    public static void CarryDecoration(this Playthrough play, string name, DecorationPoint side)
    {
        var entry = play.ScrollTo(name);
        play.Child.Hold(entry);
        play.Child.Carry(entry + new Vector2(0, 60), .05);
        play.Child.Carry(
            new(
                play.World.Screen.Size.Value.X / 2 + (side == DecorationPoint.Left ? -90 : 90),
                290
            ),
            .1
        );
    }

    public static void Decorate(this Playthrough play, string name, DecorationPoint side)
    {
        play.CarryDecoration(name, side);
        play.Child.LetGo();
    }

    /// <summary>What stands on the table.</summary>
    public static SceneObject[] Decorations(this Playthrough play) =>
        [
            .. play.Find("Decorations")
                .GetAllInChildren<DecorationObjectComponent>()
                .Select(placed => placed.SceneObject),
        ];
}
