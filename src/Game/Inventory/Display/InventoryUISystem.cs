using System.Runtime.CompilerServices;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Inventory.Display;

/// <summary>
/// Shows in each tray what it holds. It looks at the end of the tick, when the lists and groups agree again; that way
/// it also sees what was restored silently.
/// </summary>
public sealed class InventoryUISystem : SystemBehaviour, ILateUpdated
{
    private readonly List<TrayDisplay> displays = [];

    /// <summary>By the vertices, which all slices of one food share, and which a piece keeps until it is cut again.</summary>
    private readonly ConditionalWeakTable<
        Vector3[],
        Dictionary<(int Place, bool IsDone), Artwork>
    > drawings = [];

    /// <summary>
    /// One icon for each food, with its type, and named like its template. A child "Done" takes the place of "Whole" when the
    /// food is done.
    /// </summary>
    [Persistent]
    public List<SceneObject> UITemplates { get; set; } = [];

    /// <summary>Draws a piece, raw or done, for a place of the icon's heap, counted from 0.</summary>
    [Persistent]
    public Func<Mesh, int, bool, Artwork>? DrawPiece { get; set; }

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    public void OnLateUpdate()
    {
        var station = CameraEntities.Rig?.CameraTarget.Value?.Type;
        foreach (var display in displays)
            display.Update(station);
    }

    /// <summary>Several foods have the type None, so the name decides among the icons of one type.</summary>
    internal SceneObject? FindIcon(SceneObject template)
    {
        var type = template.Get<FoodTypeComponent>()?.Type;
        var icons = UITemplates.FindAll(icon => icon.Get<FoodTypeComponent>()?.Type == type);
        return icons.Find(icon => icon.Name == template.Name) ?? icons.FirstOrDefault();
    }

    internal Artwork? FindDrawing(SimpleMesh? shape, int place, bool isDone)
    {
        if (DrawPiece == null || shape?.vertices is not { Length: > 0 } vertices)
            return null;
        var known = drawings.GetOrCreateValue(vertices);
        if (!known.TryGetValue((place, isDone), out var drawing))
            known[(place, isDone)] = drawing = DrawPiece(shape.ToMesh()!, place, isDone);
        return drawing;
    }

    protected override void OnEnable()
    {
        displays.Clear();
        ForEach(InventoryEntities, inventory => displays.Add(new(this, inventory)));
        InventoryEntities
            .OnRemove()
            .Subscribe(gone => displays.RemoveAll(display => display.Inventory == gone))
            .AddTo(Disposer);
        // A replace may leave template and count as they were.
        OnEvent<AddToInventoryEvent>(_ => RedrawAll());
        OnEvent<UndoInventoryEvent>(_ => RedrawAll());
        OnEvent<IngredientSliced>(e => MarkAsCut(e.Entity));
        OnEvent<FixedSliceCompleted>(e => MarkAsCut(e.Entity));
    }

    private void RedrawAll() => displays.ForEach(static display => display.IsStale = true);

    private void MarkAsCut(IEntity piece)
    {
        foreach (var inventory in InventoryEntities.Entities)
        {
            var tray = inventory.Require<InventoryComponent>();
            if (tray.Outside?.Pieces.Contains(piece) == true)
                tray.Intact.Value = false;
        }
    }
}
