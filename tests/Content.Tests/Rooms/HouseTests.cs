/*
 * Checks what the game's rules take for granted about the rooms: which way moving parts point,
 * what the viewpoints keep out of sight, and that each named viewpoint exists once. The first test
 * needs a loaded scene and therefore the content. The others read the Viewpoints lists directly,
 * and one of them moves a single camera through them.
 */
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Tests.Rooms;

public class HouseTests
{
    /// <summary>Rules turn these parts about one of their own axes, and expect it to point somewhere.</summary>
    [Theory]
    [InlineData(House.Stove, "Stove/KnobMount/Knob", "up", "up")]
    [InlineData(House.Barbecue, "Barbecue/LeverMount/Lever", "right", "towards the cook")]
    [InlineData("Views/Table", "Clock/Dial/HourHand", "forward", "into the wall")]
    [InlineData("Views/Table", "Clock/Dial/MinuteHand", "forward", "into the wall")]
    public void Moving_parts_turn_the_way_rules_expect(
        string scene,
        string part,
        string axis,
        string way
    )
    {
        using var host = new GameHost();
        AllContent.BeginWithoutScenes(host.World);
        host.World.Scenes.Load(scene);
        // The scene needn't be there as soon as Load returns, so the host runs until it can be
        // found. Only then is the part looked up.
        host.RunUntil(() => host.World.Scenes.Find(scene) != null, scene);

        var pivot = host.World.Scenes.FindObject(part)!.Transform;
        var direction = axis switch
        {
            "up" => pivot.Up,
            "right" => pivot.Right,
            _ => pivot.Forward,
        };
        // The last case is "towards the cook", which is +z, opposite to the wall. An axis or way
        // that is misspelt would also end in the last case of its switch.
        var expected = way switch
        {
            "up" => Vector3.UnitY,
            "into the wall" => -Vector3.UnitZ,
            _ => Vector3.UnitZ,
        };
        // Both vectors have length 1, so .001 allows a tilt of about .06 degrees.
        Assert.True(Vector3.Distance(direction, expected) < .001f, $"it points at {direction}");
    }

    [Fact]
    public void No_viewpoint_shows_the_cards_that_wait_outside()
    {
        // The second card lies about 173 from the origin. The camera's far distance of 1000
        // reaches beyond it, so a card counts as hidden for its direction and not for being too
        // far away.
        Vector3[] cards = [new(10, 0, 0), new(100, 100, 100)];
        using var host = new GameHost();
        host.World.Screen.Resize(1300, 600);
        var camera = host.World.Scenes.Active.Add("Eye").Add(new Camera { Far = 1000 });
        foreach (var view in Viewpoints.Kitchen.Concat(Viewpoints.Dining))
        {
            camera.Transform.Position = view.Eye;
            camera.Transform.Rotation = view.Rotation;
            // Built anew after each move, since it is made from the camera's matrices at that
            // moment.
            var frustum = new Frustum(camera.View * camera.Projection);
            foreach (var card in cards)
                Assert.False(
                    frustum.Touches(new(card, new(.5f))),
                    $"{view.Name} shows what lies at {card}"
                );
        }
    }

    /// <summary>
    /// Both sides are sorted and compared item by item, so a missing tag fails, and so does one
    /// used twice. None and Any are left out because no viewpoint carries them.
    /// </summary>
    [Fact]
    public void Every_viewpoint_that_rules_name_exists_once() =>
        Assert.Equal(
            Enum.GetValues<CameraTargetTag>()
                .Except([CameraTargetTag.None, CameraTargetTag.Any])
                .Order(),
            Viewpoints.Kitchen.Concat(Viewpoints.Dining).Select(view => view.Tag).Order()
        );
}
