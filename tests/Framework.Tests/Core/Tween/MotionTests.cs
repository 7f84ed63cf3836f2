/*
 * Drives a rectangle through the tween extension methods tick by tick and looks at where it is.
 * Move asks for a linear motion of two ticks, and its callback writes the target and the current
 * place into told, so that one list shows the order, place and number of callbacks. Motions asked
 * for on the same object wait for each other, and a callback comes in a later tick than the last
 * step of its motion.
 */
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base.Tweening;
using static Tav.Base.Tweening.TavTweenEaseType;

namespace Saucepan.Framework.Tests.Core.Tween;

public sealed class MotionTests : IDisposable
{
    private const float TwoTicks = 2 * Clock.Delta;

    private readonly FrameworkGame game = new();
    private readonly RectTransform rect;
    private readonly List<string> told = [];

    public MotionTests() => rect = game.World.Scenes.Persistent.Add("Thing").Add<RectTransform>();

    private float X => rect.AnchoredPosition.X;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_step_is_made_at_once_and_the_next_motion_follows_the_callback()
    {
        Move(10);
        Move(30);
        // The call itself has made one of the two steps, from 0 to 5. The motion to 30 still
        // waits.
        Assert.Equal(5, X);
        game.Tick();
        Assert.Equal((10, 0), (X, told.Count));
        game.Tick();
        Assert.Equal(["10 at 10"], told);
        // After the callback the next motion makes its first step in the same tick: 10 + (30 - 10)
        // / 2 = 20.
        Assert.Equal(20, X);
        game.Tick(2);
        Assert.Equal(["10 at 10", "30 at 30"], told);
        Assert.Null(rect.Get<TavTweenMotion>());
    }

    [Fact]
    public void Stopping_finds_the_running_motion_beside_one_that_has_just_finished()
    {
        rect.TavMoveLocal(
            new(10, 0),
            0,
            LinearNone,
            () =>
            {
                // The new motion steps from 10 to 20 at once. StopAll must reach it here, or X
                // would go on to 30 and told would get an entry.
                Move(30);
                TavTweenTransform.StopAll(rect);
            }
        );
        Assert.Equal(10, X);
        game.Tick(5);
        Assert.Equal((20, 0), (X, told.Count));
    }

    /// <summary>
    /// If just the current motion is stopped at 5, the waiting one runs from there to 25. StopAll
    /// drops the waiting one too, and with fires it calls back for the running motion alone, hence
    /// "10 at 5".
    /// </summary>
    [Theory]
    [InlineData(false, false, 25, "25 at 25")]
    [InlineData(true, false, 5, "")]
    [InlineData(true, true, 5, "10 at 5")]
    public void A_stopped_motion_stays_where_it_is(
        bool all,
        bool fires,
        float end,
        string callbacks
    )
    {
        Move(10);
        Move(25);
        var manager = rect.Get<TavTweenObjManager>()!;
        if (all)
            manager.StopAll(fires);
        else
            manager.StopCurrent(fires);
        game.Tick(5);
        Assert.Equal((end, callbacks), (X, string.Concat(told)));
    }

    [Fact]
    public void An_object_that_was_switched_off_in_a_motion_can_be_moved_again()
    {
        Move(10);
        rect.SceneObject.SetActive(false);
        // Asked for while the object is off, this motion must still have run by the end. The
        // callback of the interrupted motion to 10 never comes.
        Move(25);
        game.Tick(3);
        rect.SceneObject.SetActive(true);
        game.Tick(3);
        Assert.Equal(["25 at 25"], told);
    }

    [Fact]
    public void A_rectangle_is_scaled_by_its_size_and_turned_the_long_way()
    {
        rect.Transform.LocalEulerAngles = new(0, 0, 350);
        rect.TavRotate(new(0, 0, 10), TwoTicks, LinearNone, null);
        // Angles are interpolated as plain numbers, so halfway from 350 to 10 is 180. The short
        // way would be at 0 here.
        Assert.Equal(180, rect.Transform.LocalEulerAngles.Z, 0.01f);
        // For a rectangle the target is SizeDelta, and LocalScale has to stay at one.
        rect.TavScale(new(200, 50), null);
        game.RunFor(1.2);
        Assert.Equal(
            (new Vector2(200, 50), Vector3.One),
            (rect.SizeDelta, rect.Transform.LocalScale)
        );
    }

    [Fact]
    public void A_shake_of_half_a_second_moves_one_axis_in_its_first_half()
    {
        rect.AnchoredPosition = new(3, 4);
        rect.TavShake(Axis.Horizontal, 0.5f, BounceIn, 70, null);
        var places = new List<Vector2>();
        // Each place is read before the tick, so places[0] is the one right after the call and
        // places[n] the one after n ticks.
        for (var i = 0; i < 17; i++, game.Tick())
            places.Add(rect.AnchoredPosition);

        Assert.All(places, place => Assert.Equal(4, place.Y));
        Assert.All(places[1..7], place => Assert.NotEqual(3, place.X));
        Assert.All([places[0], .. places[7..]], place => Assert.Equal(3, place.X));
    }

    private void Move(float x) =>
        rect.TavMoveLocal(new(x, 0), TwoTicks, LinearNone, () => told.Add($"{x} at {X}"));
}
