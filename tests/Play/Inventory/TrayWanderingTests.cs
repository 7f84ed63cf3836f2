/*
 * Plays at random with two fingers on trays of apples, kiwis and an egg, at one station after
 * another, and checks that the camera may leave in the middle of a touch without a piece being
 * lost or doubled. After each station the trays must hold their first counts and the pieces must
 * be stored again. At the end the apples are tapped out, to show that stored pieces still become
 * loose food.
 */
using Orrin;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Inventory;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Inventory;

public sealed class TrayWanderingTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Two_restless_fingers_neither_lose_nor_double_a_piece(int seed)
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipTo("Salad", Step.Step2);
        // The pieces themselves are kept, not just their number, so the checks below follow the
        // same objects through every station.
        SceneObject[][] food =
        [
            play.FillTray(1, "Apple", 12),
            play.FillTray(2, "Kiwi", 4),
            play.FillTray(3, "Egg"),
        ];
        // It would make five of the egg, as it should.
        play.Find("SliceMachine").SetActive(false);
        // The seed fixes the whole sequence of touches, so a failing case can be played again.
        var chance = new Random(seed);
        foreach (var station in new[] { Slice, Stove, Oven, Fridge, Barbecue, Blender, Stove })
        {
            play.GoTo(station);
            play.OpenTrays();
            TouchAtRandom(play, chance);
            // The camera leaves with the fingers still down.
            play.Find("Viewpoints/Overview").Get<StageToggle>()!.IsOn = true;
            // Up to a second passes with the fingers still down, so they let go at different
            // moments of the camera's flight.
            play.Child.Wait(chance.NextDouble());
            play.Child.LetGo();
            play.Child.SecondFinger.LetGo();
            play.Child.Wait(2.5);

            Assert.Equal(
                [12, 4, 1],
                Enumerable.Range(1, 3).Select(n => play.Tray(n).SerializedItems.Count)
            );
            Assert.All(
                food.SelectMany(pieces => pieces),
                piece => Assert.Equal("StoredFood", piece.Parent?.Name)
            );
        }

        play.GoTo(Blender);
        play.TapTray(1);
        Assert.All(food[0], piece => Assert.False(piece.Get<Body>()!.IsKinematic));
        Assert.All(
            food[0],
            piece => Assert.True(LayerUtilities.CombinedFoodLayer.Contains(piece.Layer))
        );
    }

    private static void TouchAtRandom(Playthrough play, Random chance)
    {
        var screen = play.World.Screen.Size.Value;
        for (var touch = 0; touch < 40; touch++)
        {
            var finger = chance.Next(2) == 0 ? play.Child : play.Child.SecondFinger;
            finger.LetGo();
            // The upper bound is exclusive: this gives Tray1 to Tray3, the filled ones.
            var tray = $"Tray{chance.Next(1, 4)}";
            play.Find("InventoryPanel/Container").Get<StageToggle>()!.IsOn = true;
            play.Child.WaitUntil(() => play.CanTouch(tray), tray, 2);
            finger.Hold(tray);
            // Two touches in three also carry, to a point anywhere on the screen.
            if (chance.Next(3) > 0)
                finger.Carry(screen * new Vector2(chance.NextSingle(), chance.NextSingle()), 0.1);
            if (chance.Next(10) == 0)
                play.Resolve<IEventSystem>().Publish(new AcceptButtonClicked());
            // From 0 to 5 ticks: the next touch may follow with no tick between.
            play.Tick(chance.Next(6));
        }
    }
}
