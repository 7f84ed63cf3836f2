/*
 * Tries food at the kitchen's stations, let go from a tool, let go from a finger or dropped beside
 * the vessel. Each test first calls the visit helper, which waits for the rooms, moves the camera
 * and returns the vessel. Screen places are computed only after that, because they depend on where
 * the camera stands. Food is destroyed after each attempt, so that the next one meets an empty
 * vessel.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Play.Heat;

namespace Saucepan.Play.Interaction;

/// <summary>Food lands in the vessel over which it is let go, and is never lost anywhere else.</summary>
public sealed class WorkplaceTests : IDisposable
{
    private readonly SingleScene game = new("Samples/Workplaces");

    /// <summary>
    /// Pairs the name of a viewpoint with the name or path by which its vessel is found. The test
    /// theories run once for each pair.
    /// </summary>
    public static TheoryData<string, string> Stations =>
        new()
        {
            { "Sink", "Strainer" },
            { "Slice", "CuttingBoard" },
            { "Stove", "Pan" },
            { "Oven", "Oven/Absorb" },
            { "Blender", "JuiceBar/Blender" },
            { "TrashBin", "Bin" },
            { "Recipe", "DottedPlate" },
            { "Barbecue", "Barbecue/Absorb" },
        };

    private Camera Eye => game.Find("MainCamera").Get<Camera>()!;

    /// <summary>
    /// Looked up anew at each use, as the place on the screen changes with the viewpoint.
    /// </summary>
    private Vector2 Tray => game.Child.PlaceOf(game.Find("Tray2"));

    private DragComponent Tool => game.Find("Tray2").Get<DragComponent>()!;

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Stations))]
    public void Food_from_a_tool_lands_inside_wherever_it_is_let_go_over_the_opening(
        string station,
        string name
    )
    {
        var vessel = Visit(station, name);
        foreach (var place in PlacesOver(vessel).Append(Tray))
        {
            game.Child.Hold(Tray);
            // The tomato has to be noted while the tool is held, before letting go sends it on its
            // way.
            var tomato = Tool.Target.Value!.Children[0];
            // The last one is a mere tap.
            if (place != Tray)
                game.Child.Carry(place, .2);
            game.Child.LetGo();
            AssertLandsIn(vessel, tomato, place);
        }
    }

    [Theory]
    [InlineData("Sink", "Strainer", null)]
    [InlineData("Slice", "CuttingBoard", null)]
    [InlineData("Stove", "Pan", null)]
    [InlineData("Stove", "Pan", "Pot")]
    [InlineData("Recipe", "DottedPlate", null)]
    [InlineData("Recipe", "DottedPlate", "Bowl")]
    public void Food_in_a_finger_lands_inside_wherever_it_is_let_go_over_the_opening(
        string station,
        string name,
        string? instead
    )
    {
        var vessel = Visit(station, name, instead);
        foreach (var place in PlacesOver(vessel))
        {
            // The food starts beside the vessel and rests before the finger takes it. A new one is
            // needed for each place, because the assertion destroys the last.
            var tomato = Drop(vessel, new(.275f, .2f, .08f));
            game.Child.Drag(OnScreen(tomato.Transform.Position), place, .3);
            AssertLandsIn(vessel, tomato, place);
        }
    }

    [Theory]
    [MemberData(nameof(Stations))]
    public void Food_that_falls_beside_the_vessel_comes_back_or_stays_in_reach(
        string station,
        string name
    )
    {
        var vessel = Visit(station, name, station == "Stove" ? "Pot" : null);
        Vector3[] places =
        [
            // Farther left of the blender it would begin inside the oven.
            new(station == "Blender" ? -.22f : -.55f, .2f, 0),
            new(.6f, .2f, .1f),
            new(0, .2f, -.19f),
            new(.16f, .2f, -.28f),
            new(.1f, .2f, .6f),
        ];
        foreach (var food in new[] { "Strawberry", "Orange" })
        foreach (var place in places)
        {
            var fallen = Drop(vessel, place, food);
            // Food that happened to fall into the vessel is fine. Otherwise it must lie between
            // the strips at the two edges of the screen, and a finger must be able to pick it up.
            if (!IsIn(vessel, fallen))
            {
                var seen = game.Child.PlaceOf(fallen, mustBeOnTop: false);
                Assert.InRange(
                    seen.X,
                    ScreenPlan.Strip,
                    game.World.Screen.Size.Value.X - ScreenPlan.Strip
                );
                game.Child.Hold(seen);
                // A small pull of 20 pixels turns the touch into a drag. A held body is kinematic,
                // which proves that the finger got hold of the food and not of something in front
                // of it.
                game.Child.Carry(seen + new Vector2(0, 20), .1);
                Assert.True(
                    fallen.Get<Body>()!.IsKinematic,
                    $"No finger gets the {food} that fell at {place}"
                );
                game.Child.LetGo();
            }
            fallen.DestroyNow();
        }
    }

    [Theory]
    [MemberData(nameof(Stations))]
    public void A_tool_carries_food_under_the_finger_and_before_the_furniture(
        string station,
        string name
    )
    {
        Visit(station, name);
        game.Child.Hold(Tray);
        // Nine places, from near the bottom to near the top of the screen and from left to right,
        // cover the corners where the tool could most easily end up behind something.
        foreach (var x in new[] { 150, 640, 1130 })
        foreach (var y in new[] { 20, 400, 780 })
        {
            game.Child.Carry(new(x, y), .1);
            // The ray from the camera is exactly as long as the way to the tool, so furniture
            // behind the tool doesn't count as hiding it.
            var way = Tool.Position - Eye.Transform.Position;
            Assert.InRange(Vector2.Distance(OnScreen(Tool.Position), new(x, y)), 0, 20);
            Assert.False(
                game.World.Physics.Raycast(
                    Eye.Transform.Position,
                    Vector3.Normalize(way),
                    way.Length(),
                    Game.Foundation.Layering.Layers.Mask("Static")
                ),
                $"hidden at {x}, {y}"
            );
        }
    }

    private SceneObject Visit(string station, string name, string? instead = null)
    {
        // A tap before the rooms are loaded could miss the viewpoint's touch area. The two seconds
        // after the tap leave time for the camera to arrive.
        game.Child.WaitUntil(() => !game.World.Scenes.IsLoading, "all rooms");
        game.Child.Tap($"Viewpoints/{station}/TouchArea");
        game.Child.Wait(2);
        if (station == "Stove")
            game.SwitchOnSelector(HeatType.Fry);
        var vessel = game.Find(name);
        if (instead == null)
            return vessel;
        // The replacement takes the same place, so the vessel that stood there is switched off
        // first; otherwise the two would overlap.
        vessel.SetActive(false);
        return game.Make($"Vessels/{instead}", vessel.Transform.Position);
    }

    /// <summary>The middle of the opening and eight places close to its rim.</summary>
    private List<Vector2> PlacesOver(SceneObject vessel)
    {
        var opening = vessel.Get<OpeningComponent>()!;
        List<Vector2> places = [OnScreen(opening.Center)];
        for (var i = 0; i < 8; i++)
        {
            // The eight directions lie 45 degrees apart. Each begins a full unit from the centre
            // and is then drawn in to .02 from the rim, so the places follow the shape of the
            // opening. For i = 2 the offset is (0, 0, 1).
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 8);
            var rim = opening.KeepInside(opening.Center + new Vector3(cos, 0, sin), .02f);
            places.Add(OnScreen(rim));
        }
        return places;
    }

    private SceneObject Drop(SceneObject vessel, Vector3 offset, string food = "Tomato")
    {
        var piece = game.Make($"Foods/{food}", vessel.Transform.Position + offset);
        WaitForRest(piece);
        return piece;
    }

    private void WaitForRest(SceneObject piece)
    {
        // Counts successive checks at rest and falls back to 0 as soon as the food moves. More
        // than 20 are needed, so a body that is still for a moment, as at the top of a bounce,
        // doesn't pass. A switched-off body counts as resting, or food swallowed by the bin would
        // be waited for in vain.
        var resting = 0;
        game.Child.WaitUntil(
            () =>
                (
                    resting = piece.Get<Body>()
                        is { IsAsleep: true }
                            or { IsKinematic: true }
                            or { IsActiveAndEnabled: false }
                        ? resting + 1
                        : 0
                ) > 20,
            $"{piece.Name} to come to rest",
            30
        );
    }

    private void AssertLandsIn(SceneObject vessel, SceneObject food, Vector2 place)
    {
        // Food that is brought back shrinks on the way. Remembering a scale below .5 at any tick
        // makes the test fail even if that food ends up in the vessel after all, because it should
        // have landed there by itself.
        var wasRetrieved = false;
        for (var tick = 0; tick < 60; tick++)
        {
            game.Tick();
            wasRetrieved |= food.Transform.LocalScale.X < .5f;
        }
        Assert.True(
            !wasRetrieved && IsIn(vessel, food),
            $"Let go at {place}, it lies at {food.Transform.Position - vessel.Transform.Position}"
        );
        food.DestroyNow();
    }

    /// <summary>The bin keeps nothing: what it has swallowed is switched off.</summary>
    private static bool IsIn(SceneObject vessel, SceneObject food) =>
        vessel.Name == "Bin"
            ? !food.ActiveSelf
            : vessel.Get<AbsorberComponent>()!.Items.Contains(food);

    /// <summary>
    /// Drops the third component of the screen position, leaving the pixels to compare with finger
    /// places.
    /// </summary>
    private Vector2 OnScreen(Vector3 point) => Eye.WorldToScreen(point).AsVector2();
}
