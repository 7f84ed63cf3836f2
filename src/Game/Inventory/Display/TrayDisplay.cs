using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Inventory.Display;

/// <summary>One tray's icon, its number, and the sign that its food is finished at this station.</summary>
internal sealed class TrayDisplay(InventoryUISystem system, IEntity inventory)
{
    /// <summary>The share of the tint on food that isn't burnt: with all of it, a blue fish would be black.</summary>
    private const float CookedTint = .4f;

    /// <summary>From this <see cref="HeatableComponent.CookedPercent"/> on a steak is more brown than red.</summary>
    private const float Done = .38f;

    private readonly InventoryComponent tray = inventory.Require<InventoryComponent>();
    private readonly DragOutsideComponent takeOut = inventory.Require<DragOutsideComponent>();
    private readonly Animator animator = inventory.Require<Animator>();
    private SceneObject? shownTemplate;
    private SceneObject? icon;
    private int shownCount;

    public IEntity Inventory => inventory;

    /// <summary>Set it to have the tray redrawn although its count is the same.</summary>
    public bool IsStale { get; set; } = true;

    public void Update(CameraTargetTag? station)
    {
        var template = tray.ItemTemplate.Value;
        // A template without texts is one whole food.
        takeOut.Count.Value = Math.Max(tray.SerializedItems.Count, template == null ? 0 : 1);
        if (tray.World.Clock.Seconds < tray.ShownFrom)
            return;
        if (template != shownTemplate)
            RebuildIcon(template);
        if (IsStale || shownCount != takeOut.Count.Value)
            Redraw(takeOut.Count.Value);
        animator.SetBool(
            AnimatorParameters.IsOn,
            template != null && tray.Outside == null && tray.IsFinishedAt(station)
        );
    }

    private void RebuildIcon(SceneObject? template)
    {
        (shownTemplate, IsStale) = (template, true);
        icon?.SetActive(false);
        icon?.Destroy();
        icon = null;
        if (template == null)
            return;
        tray.IconTemplate.Value = system.FindIcon(template);
        if (tray.IconTemplate.Value is { } found)
            icon = system.TemplateFactory.Instantiate(found, takeOut.IconParent!.SceneObject);
    }

    private void Redraw(int count)
    {
        (shownCount, IsStale) = (count, false);
        var isWhole = tray.Intact.Value;
        var (whole, done, pieces) = (icon?.Find("Whole"), icon?.Find("Done"), icon?.Find("Pieces"));
        var isDone = IsDone(0);
        whole?.SetActive(isWhole && !isDone);
        done?.SetActive(isWhole && isDone);
        pieces?.SetActive(!isWhole);
        if (isWhole)
            (isDone ? done : whole)?.Get<Image>()!.Color = TintOf(0);
        else if (pieces != null)
            ShowPieces(pieces, count);
        if (tray.SceneObject.FindDeep("Amount") is not { } amount)
            return;
        amount.SetActive(
            !isWhole && count >= 1 && takeOut.GroupsSize is [var next, ..] && count >= next
        );
        amount.GetInChildren<Text>(includeInactive: true)?.Content = count.AsString();
    }

    /// <summary>With more pieces than pictures, each picture stands for a few.</summary>
    private void ShowPieces(SceneObject heap, int count)
    {
        var pictures = heap.Children;
        var shown = Math.Min(count, pictures.Count);
        for (var i = 0; i < pictures.Count; i++)
            pictures[i].SetActive(i < shown);
        for (var i = 0; i < shown; i++)
        {
            var (picture, place) = (pictures[i].Get<Image>()!, i * count / shown);
            picture.Color = TintOf(place);
            if (tray.ItemTextures.Count > 0)
                picture.Texture = tray.ItemTextures[i % tray.ItemTextures.Count];
            else
                picture.Artwork = system.FindDrawing(
                    Read<ShapeComponent>(place)?.ShapeMesh,
                    i,
                    IsDone(place)
                );
        }
        if (shown > 0)
            Spread(heap, shown);
    }

    /// <summary>Lets a few pieces take up the room of the whole heap.</summary>
    private static void Spread(SceneObject heap, int shown)
    {
        var boxes = heap.Children.Select(BoxOf).ToArray();
        var (all, few) = (Enclose(boxes), Enclose(boxes[..shown]));
        var scale = MathF.Min(all.Size.X / few.Size.X, all.Size.Y / few.Size.Y);
        heap.Transform.LocalScale = new(scale);
        heap.Transform.LocalPosition = all.Center - few.Center * scale;

        static Bounds BoxOf(SceneObject picture) =>
            new(
                picture.Transform.LocalPosition,
                new(picture.Get<RectTransform>()!.SizeDelta / 2, 0)
            );

        static Bounds Enclose(Bounds[] boxes) =>
            boxes.Aggregate(static (all, box) => all.Enclose(box));
    }

    /// <summary>Whether that piece is shown done. Most foods never are: a tint is enough for them.</summary>
    private bool IsDone(int place) =>
        icon?.Find("Done") != null && Read<HeatableComponent>(place)?.CookedPercent.Value >= Done;

    /// <summary>What the heat has made of that piece. A food without a text is raw.</summary>
    private Color TintOf(int place)
    {
        var tint = Read<ColorComponent>(place)?.BaseColor.Value ?? default;
        var burnt = Read<HeatableComponent>(place)?.BurntPercent.Value ?? 0;
        // As black as the food itself, which is all scorched long before it is all burnt.
        var strength = tint.A * float.Lerp(CookedTint, 1, MathF.Min(burnt * 1.5f, 1));
        return Color.Lerp(Color.White, tint.WithAlpha(1), strength);
    }

    private T? Read<T>(int place)
        where T : class, new() =>
        tray.SerializedItems.ElementAtOrDefault(place) is { } text
            ? EntityExtensions.ReadComponent<T>(text)
            : null;
}
