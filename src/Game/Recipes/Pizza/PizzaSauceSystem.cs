using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Fluids.Sauces;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>Beside the sauce surface of a pizza.</summary>
public sealed class PizzaSauceComponent : ComponentBehaviour
{
    /// <summary>Above this coverage the child may go on.</summary>
    [Persistent]
    public float CompletePercentage;

    /// <summary>Baking multiplies its paint by this.</summary>
    [Persistent]
    public float BakedColorChangeValue = .75f;

    internal Mesh Mesh => Get<MeshRenderer>()!.Mesh!;

    /// <summary>Paints the mesh with these colours, each of their four parts multiplied.</summary>
    internal void Darken(Color[] colors, float factor)
    {
        var mesh = Mesh;
        for (var v = 0; v < colors.Length; v++)
            mesh.Paint[v] = Color.From((Vector4)colors[v] * factor);
        mesh.PaintChanged();
    }
}

/// <summary>Ties the pizza's sauce surface to the pizza's state, in both directions.</summary>
public sealed class PizzaSauceSystem : PizzaPartSystem
{
    private const float UndersideLift = .01f;

    private Group pizzaSauceEntities = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        pizzaSauceEntities = CreateGroup(
            typeof(DeformableSauceComponent),
            typeof(PizzaSauceComponent),
            typeof(MeshRenderer)
        );
    }

    protected override void SetUpPizza(PizzaComponent pizza) =>
        ForEach(pizzaSauceEntities, entity => SetUpSauce(pizza, entity)).AddTo(pizza);

    private void SetUpSauce(PizzaComponent pizza, IEntity entity)
    {
        var (sauce, surface) = (
            entity.Require<PizzaSauceComponent>(),
            entity.Require<DeformableSauceComponent>()
        );
        // The sauce on a slice stays as it was cut.
        if (surface.Surface == null)
            return;
        surface
            .Color.Where(color =>
                surface.Interactive
                && color != Color.Clear
                && Array.TrueForAll(sauce.Mesh.Paint, IsClear)
            )
            .Subscribe(color => PaintAll(sauce, surface, color))
            .AddTo(Disposer, surface);
        surface
            .CurrentPercentage.Where(coverage =>
                coverage > sauce.CompletePercentage && pizza.State.Value == PizzaState.KneadDough
            )
            .Subscribe(_ => pizza.State.Value = PizzaState.AddedSauce)
            .AddTo(Disposer, surface, pizza);
        OnState(pizza, sauce, state => ShowState(sauce, surface, state));
    }

    private static bool IsClear(Color color) => color == Color.Clear;

    private static void PaintAll(
        PizzaSauceComponent sauce,
        DeformableSauceComponent surface,
        Color color
    )
    {
        var colors = surface.PreviewMesh!.colors = surface.CurrentMesh!.colors!;
        Array.Fill(colors, color);
        sauce.Darken(colors, 1);
    }

    private void ShowState(
        PizzaSauceComponent sauce,
        DeformableSauceComponent surface,
        PizzaState state
    )
    {
        switch (state)
        {
            case PizzaState.KneadDough:
                surface.Color.Value = Color.Clear;
                surface.State.SetAndNotify(SauceState.Origin);
                break;
            case >= PizzaState.AddedSauce and <= PizzaState.Baked:
                surface.Interactive = true;
                surface.State.SetAndNotify(SauceState.Previous);
                if (state == PizzaState.Baked)
                    ShowBaked(sauce, surface);
                break;
            case PizzaState.Done:
                surface.Interactive = false;
                surface.State.SetAndNotify(SauceState.Idle);
                World.EndOfFrame.Post(() => FillBareSpots(sauce));
                break;
        }
        sauce.SceneObject.SetActive(state != PizzaState.Raw);
    }

    private static void ShowBaked(PizzaSauceComponent sauce, DeformableSauceComponent surface)
    {
        var preview = surface.PreviewMesh!;
        for (var v = 0; v < preview.vertices!.Length; v++)
            if (preview.normals![v].Y < 0)
                preview.vertices[v] =
                    surface.OriginMesh!.vertices![v] + Vector3.UnitY * UndersideLift;
        surface.CurrentMesh!.CopyFrom(preview);
        surface.Surface!.Write(DeformableSauceOption.OnlyUpdateMesh);
        sauce.Darken(sauce.Mesh.Paint, sauce.BakedColorChangeValue);
    }

    private static void FillBareSpots(PizzaSauceComponent sauce)
    {
        if (!sauce.IsAlive())
            return;
        var mesh = sauce.Mesh;
        var painted = Array.FindAll(mesh.Paint, static color => !IsClear(color));
        if (painted.Length == 0)
            return;
        var mean =
            painted.Aggregate(Vector4.Zero, static (sum, color) => sum + color) / painted.Length;
        mesh.Paint.AsSpan().Replace(Color.Clear, Color.From(mean).WithAlpha(0));
        mesh.PaintChanged();
    }
}
