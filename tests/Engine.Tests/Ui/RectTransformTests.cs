/*
 * Checks how a RectTransform turns anchors, anchored position and size into a place in its parent
 * and back, and how a canvas fits its layout to the window. The constructor builds a plate of 400
 * by 200 on a fresh host; the tests hang children on it through Element, change the plate, a
 * transform or a parent, and read the outcome at once. No tick runs in between, so the layout has
 * to follow a change without one.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Tests.Ui;

public sealed class RectTransformTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly RectTransform plate;

    public RectTransformTests() => plate = Element(null, new(new(0.5f), default, new(400, 200)));

    [Fact]
    public void An_element_hangs_on_its_anchors_when_the_parent_grows()
    {
        var corner = Element(plate, new(new(1, 0), new(-10, 20), new(50, 40)));
        var filling = Element(plate, RectTransform.Filling(5, 6, 7, 8));

        plate.SizeDelta = new(600, 300);

        // The plate's own origin is its middle; the corner's pivot is its lower right.
        Assert.Equal(new(290, -130, 0), corner.Transform.LocalPosition);
        // 588 is 600 less 5 on the left and 7 on the right; 286 is 300 less 6 below and 8 above.
        Assert.Equal(new(588, 286), filling.Size);
        Assert.Equal(new(5, 6), filling.OffsetMin);
    }

    [Fact]
    public void Moving_the_transform_moves_the_rectangle_for_good()
    {
        var coin = Element(plate, new(new(0, 1), new(10, -10), new(20)));

        coin.Transform.Position = new(0, 0, 0);
        plate.SizeDelta = new(500, 200);

        // The anchor is the plate's upper left corner at (-200, 100), so the origin lies (200,
        // -100) from it. At a width of 500 the corner is at (-250, 100) and takes the coin along
        // to (-50, 0).
        Assert.Equal(new(200, -100), coin.AnchoredPosition);
        Assert.Equal(new(-50, 0, 0), coin.Transform.Position);
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world_or_the_place_under_the_anchors()
    {
        var other = Element(null, new(new(0.5f), new(1000, 0), new(100)));
        var kept = Element(plate, new(new(0, 0), new(30, 30), new(20)));
        var moved = Element(plate, new(new(0, 0), new(30, 30), new(20)));

        kept.SceneObject.SetParent(other.SceneObject);
        moved.SceneObject.SetParent(other.SceneObject, keepWorldPose: false);

        // The plate's lower left corner is (-200, -100), and 30 each way gives (-170, -70). Under
        // the other parent that corner is (950, -50), which gives (980, -20).
        Assert.Equal(new(-170, -70, 0), kept.Transform.Position);
        Assert.Equal(new(980, -20, 0), moved.Transform.Position);
        Assert.Equal(new(30, 30), moved.AnchoredPosition);
    }

    [Fact]
    public void A_copy_is_laid_out_like_its_original()
    {
        var filling = Element(plate, RectTransform.Filling(5, 5, 5, 5));
        var copy = plate.SceneObject.Copy().Children[0].Get<RectTransform>()!;

        Assert.Equal(filling.Rect, copy.Rect);
        Assert.Equal(filling.Transform.LocalPosition, copy.Transform.LocalPosition);
    }

    // The reference is 1280 by 800: at 4:3 the width decides at match 0, the height at match 1.
    [Theory]
    [InlineData(1280, 800, 0, 1280, 800)]
    [InlineData(1024, 768, 0, 1280, 960)]
    [InlineData(1024, 768, 1, 1066.667f, 800)]
    [InlineData(2600, 1200, 1, 1733.333f, 800)]
    public void A_canvas_is_laid_out_for_one_size_and_scaled(
        int windowWidth,
        int windowHeight,
        float match,
        float width,
        float height
    )
    {
        var root = new SceneObject("Canvas");
        root.Add(new RectTransform());
        root.Add(new CanvasScaler { MatchWidthOrHeight = match });
        root.Add(new Canvas());
        host.World.Scenes.Persistent.Add(root);

        host.World.Screen.Resize(windowWidth, windowHeight);

        var rect = root.Get<RectTransform>()!;
        // Match 0 divides by 1024 / 1280 = 0.8, so 768 pixels become 960 units. Match 1 divides by
        // 768 / 800 = 0.96, so 1024 pixels become 1066.667.
        Assert.Equal(width, rect.Size.X, 0.01f);
        Assert.Equal(height, rect.Size.Y, 0.01f);
        var corner = rect.Transform.TransformPoint(new(rect.Size, 0));
        // In the world the canvas ends at a height of 800 for each of these windows; the 960 units
        // of the second case are shrunk to fit.
        Assert.Equal(host.World.Screen.Width, corner.X, 0.01f);
        Assert.Equal(800, corner.Y, 0.01f);
    }

    public void Dispose() => host.Dispose();

    private static RectTransform Element(RectTransform? parent, RectTransform rect) =>
        new SceneObject("Element", parent?.SceneObject).Add(rect);
}
