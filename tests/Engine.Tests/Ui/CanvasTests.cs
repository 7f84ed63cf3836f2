/*
 * Builds small trees of canvases and elements, runs a tick and examines the quads which that tick
 * left in the world's picture. The list runs from the bottom to the top, so its order is the order
 * of drawing. The screen starts at 1280 by 800, and an element made by Element is a square of 100
 * in the middle of its parent. From these numbers follow the expected clips, texture sizes and
 * repetitions.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Tests.Ui;

public sealed class CanvasTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly SceneObject canvas;

    public CanvasTests() => canvas = Canvas("Canvas", ScreenLayer.Game);

    private List<ScreenQuad> Quads => host.World.Picture.Quads;

    [Fact]
    public void Later_siblings_and_higher_layers_are_drawn_on_top()
    {
        Canvas("Popup", ScreenLayer.Popup);
        var gate = Canvas("Gate", ScreenLayer.Gate);
        Element("A", canvas);
        var b = Element("B", canvas);
        Element("C", b);
        Element("D", canvas);
        Element("E", gate);
        host.Tick();

        // A child comes right after its parent and before the parent's next sibling, hence C
        // before D. The empty popup adds no quad.
        Assert.Equal(["A", "B", "C", "D", "E"], Quads.Select(q => ((Image)q.Owner!).Name));
    }

    [Fact]
    public void Groups_fade_and_masks_cut_what_lies_below_them()
    {
        var outer = Element("Outer", canvas);
        outer.Add(new CanvasGroup { Alpha = 0.5f });
        outer.Add<RectMask>();
        var inner = Element("Inner", outer);
        inner.Add(new CanvasGroup { Alpha = 0.5f });
        // Moved by 80, the inner square sticks out of the outer one and only a strip of 20
        // overlaps.
        inner.Get<RectTransform>()!.AnchoredPosition = new(80, 0);
        host.Tick();

        Assert.Equal([0.5f, 0.25f], Quads.Select(q => q.Color.A));
        // The clip is the outer square, 100 wide around the middle at (640, 400). The alphas
        // multiply: 0.5 times 0.5 gives 0.25.
        Assert.Equal(new Area(590, 350, 100, 100), Quads[1].Clip);

        outer.Get<CanvasGroup>()!.Alpha = 0;
        host.Tick();
        // At alpha 0 nothing is handed over at all, not even transparent quads.
        Assert.Empty(Quads);
    }

    [Fact]
    public void Drawings_are_made_of_as_many_pixels_as_the_window_shows()
    {
        Element("Picture", canvas).Get<Image>()!.Artwork = RedSquare();

        // Half the starting size, so 100 units cover 50 pixels; at 1920 by 1200 they cover 150,
        // and the texture has to be made anew.
        host.World.Screen.Resize(640, 400);
        host.Tick();
        var texture = Quads[0].Texture!;
        Assert.Equal((50, 50), (texture.Width, texture.Height));
        Assert.Equal([255, 0, 0, 255], texture.Pixels[..4]);

        host.World.Screen.Resize(1920, 1200);
        host.Tick();
        Assert.Equal(150, Quads[0].Texture!.Width);
    }

    [Theory]
    [InlineData(.4f, 0)]
    [InlineData(.6f, 1)]
    [InlineData(3.3f, 3)]
    public void A_repeated_picture_is_not_squeezed_however_its_element_is_scaled(
        float scale,
        int times
    )
    {
        var element = Element("Dashes", canvas);
        element.Get<Image>()!.Repeats = true;
        element.Transform.LocalScale = new(1, scale, 1);
        host.Tick();
        // Heights of 40, 60 and 330 against a picture of 100 give 0, 1 and 3 copies: the number is
        // rounded to the nearest whole one.
        Assert.Equal(times, Quads.Count);
        Assert.All(Quads, quad => Assert.InRange(quad.UpperLeft.Y - quad.LowerLeft.Y, 50, 150));
    }

    [Fact]
    public void A_still_screen_costs_no_memory()
    {
        var popup = Canvas("Popup", ScreenLayer.Popup);
        var artwork = RedSquare();
        // In more sizes than an artwork keeps.
        for (var i = 0; i < 50; i++)
        {
            var element = Element("Element", i % 2 == 0 ? canvas : popup);
            // Sizes run from 20 to 69, no two alike, spread in turn over both canvases.
            element.Get<RectTransform>()!.SizeDelta = new(20 + i);
            element.Get<Image>()!.Artwork = artwork;
        }
        // Textures are made and lists grow in these ticks, so that the measured hundred show only
        // what a still screen costs.
        host.Tick(10);

        Assert.Equal(0, Memory.TakenBy(() => host.Tick(100)));
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The colour given second takes the place of currentColor, which is why the pixels come out
    /// red.
    /// </summary>
    private static Artwork RedSquare() =>
        Artwork.Svg(
            "<svg width='10' height='10'><rect width='10' height='10' fill='currentColor'/></svg>",
            "#FF0000"
        );

    private SceneObject Canvas(string name, ScreenLayer layer)
    {
        var canvas = new SceneObject(name);
        canvas.Add(new RectTransform());
        canvas.Add(new Canvas { Layer = layer });
        // Joins the scene only when both components are on it, so it does not start half built.
        return host.World.Scenes.Persistent.Add(canvas);
    }

    private static SceneObject Element(string name, SceneObject parent)
    {
        var element = new SceneObject(name, parent);
        // Anchored at the middle of the parent without an offset, 100 in both directions. Siblings
        // are drawn in the order in which they are made here.
        element.Add(new RectTransform(new(0.5f), default, new(100)));
        element.Add(new Image());
        return element;
    }
}
