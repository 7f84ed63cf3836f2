using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish;
using Saucepan.Game.Heat;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Tests.Presentation.Effects;

public sealed class EffectsTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Run(world));

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_change_of_heat_darkens_food_from_where_it_is()
    {
        var (color, heat, renderer) = MakeFood(FoodType.Tomato, Material.Food("tomato"));
        color.BaseColor.Value = Color.White;

        heat.BoiledPercent.Value = 0.5f;
        // A third of the way from white to the middle between white and 0.7.
        AssertClose(new(0.95f, 0.95f, 0.95f), color.BaseColor.Value);

        heat.BoiledPercent.Value = 0.5f;
        host.Tick(10);
        AssertClose(new(0.95f, 0.95f, 0.95f), color.BaseColor.Value);

        heat.BurntPercent.Value = 1;
        AssertClose(new(0.7333f, 0.7333f, 0.7333f), color.BaseColor.Value);
        AssertClose(
            color.BaseColor.Value,
            Color.From(renderer.SharedMaterial!.Values.Get(ShaderValue.Overlay))
        );
    }

    [Fact]
    public void Cutting_half_cooked_food_does_not_darken_it()
    {
        var (color, heat, _) = MakeFood(FoodType.Tomato, Material.Food("tomato"));
        heat.BoiledPercent.Value = 0.5f;
        var half = Container.Current.Resolve<TemplateFactory>().Instantiate(color.SceneObject);
        Assert.Equal(color.BaseColor.Value, half.Get<ColorComponent>()!.BaseColor.Value);
    }

    [Theory]
    [InlineData(FoodType.Tomato, true)]
    [InlineData(FoodType.Piece, false)]
    public void Only_blended_pieces_have_a_tint_of_their_own(FoodType type, bool isShared)
    {
        var material = Material.Food("food");
        var (color, _, _) = MakeFood(type, material);
        var (_, _, other) = MakeFood(type, material);

        color.BaseColor.Value = new(0.5f, 0, 0);

        var expected = isShared ? new Color(0.5f, 0, 0) : Color.Clear;
        Assert.Equal(expected, Color.From(other.SharedMaterial!.Values.Get(ShaderValue.Overlay)));
    }

    [Fact]
    public void A_restored_piece_gets_its_tint_back()
    {
        var (color, _, renderer) = MakeFood(FoodType.Tomato, Material.Food("tomato"));
        color.BaseColor.SetSilently(new(0, 0.5f, 0));
        var entity = color.Get<EntityBehaviour>()!.Entity;

        Container.Current.Resolve<IEventSystem>().Publish(new RecoverIngredientEvent(entity));

        Assert.Equal(
            new Color(0, 0.5f, 0),
            Color.From(renderer.SharedMaterial!.Values.Get(ShaderValue.Overlay))
        );
    }

    [Fact]
    public void Greys_an_object_without_touching_its_twins()
    {
        var material = new Material("plate");
        var twin = new MeshRenderer { SharedMaterial = material };
        var component = new DesaturatedShaderComponent { desaturationLevel = 0.5f };
        var lid = new SceneObject("lid");
        lid.Add(new MeshRenderer { SharedMaterial = material });
        var plate = Place(component, new MeshRenderer { SharedMaterial = material });
        lid.SetParent(plate);
        plate.Add(new EntityBehaviour());
        Wake(plate);
        host.Tick(2);

        Assert.Equal(Shader.Desaturated, plate.Get<MeshRenderer>()!.SharedMaterial!.Shader);
        Assert.Same(
            plate.Get<MeshRenderer>()!.SharedMaterial,
            lid.Get<MeshRenderer>()!.SharedMaterial
        );
        Assert.Equal(Shader.Clay, twin.SharedMaterial.Shader);

        component.DesaturationLevel.Value = 0;
        host.Tick();
        Assert.Equal(Shader.Clay, plate.Get<MeshRenderer>()!.SharedMaterial!.Shader);
        Assert.Equal(0, component.desaturationLevel);
    }

    [Theory]
    [InlineData(0, 1, Shader.Desaturated)]
    [InlineData(1, 0, Shader.Clay)]
    public void A_level_that_was_set_while_hidden_stays(float authored, float set, Shader shown)
    {
        var component = new DesaturatedShaderComponent { desaturationLevel = authored };
        var renderer = new MeshRenderer { SharedMaterial = new("plate") };
        var plate = Place(component, renderer, new EntityBehaviour());
        plate.SetActive(false);
        Wake(plate);

        component.DesaturationLevel.Value = set;
        plate.SetActive(true);
        host.Tick(2);

        Assert.Equal(shown, renderer.SharedMaterial!.Shader);
    }

    [Fact]
    public void A_brush_leaves_color_where_its_picture_is_solid()
    {
        var canvas = new Texture(10, 10);
        canvas.SetPixels(0, 0, 10, 10, Enumerable.Repeat(Color.White, 100).ToArray());
        var brush = new Texture(2, 2);
        brush.SetPixels(0, 0, 2, 2, [Color.White, Color.White, Color.White, Color.Clear]);
        var paint = new Paint(canvas, brush, new(1, 0, 0)) { Alpha = 1 };

        paint.Draw(new(0.5f, 0.5f), new(0.5f, 0.5f));
        Assert.Equal([Red, Red, Red, Color.White], canvas.GetPixels(4, 4, 2, 2));

        // Beyond the border the brush stays inside; the end of a stroke isn't stamped.
        paint.Draw(new(-1, 0), new(0.5f, 0));
        Assert.Equal(Red, canvas.GetPixels(0, 0, 1, 1)[0]);
        Assert.Equal(Color.White, canvas.GetPixels(5, 0, 1, 1)[0]);

        paint.BrushScale = 20;
        paint.SetPixels(0, 0);
        Assert.Equal(Color.White, canvas.GetPixels(9, 9, 1, 1)[0]);
    }

    private static Color Red => new(1, 0, 0);

    private (ColorComponent, HeatableComponent, MeshRenderer) MakeFood(
        FoodType type,
        Material material
    )
    {
        var color = new ColorComponent();
        var heat = new HeatableComponent();
        var renderer = new MeshRenderer
        {
            SharedMaterial = material,
            SharedMesh = new Mesh { Vertices = new Vector3[3] },
        };
        Wake(
            Place(
                color,
                heat,
                renderer,
                new FoodTypeComponent { Type = type },
                new EntityBehaviour()
            )
        );
        return (color, heat, renderer);
    }

    private static SceneObject Place(params Component[] components)
    {
        var thing = new SceneObject("thing");
        foreach (var component in components)
            thing.Add(component);
        return thing;
    }

    private void Wake(SceneObject thing)
    {
        Container.Current.Inject(thing);
        host.World.Scenes.Persistent.Add(thing);
    }

    private static void AssertClose(Color expected, Color actual) =>
        Assert.True(
            Vector4.Distance(expected, actual) < 0.001f,
            $"Expected {expected}, found {actual}"
        );
}
