using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>
/// Puts a decoration before the guest on whose half of the screen it is let go, and clears all away for the cleaning.
/// </summary>
public sealed class PlaceDecorationSystem : SystemBehaviour
{
    /// <summary>What is let go below this height on the screen goes back into the panel.</summary>
    public const float PanelHeight = 168;

    private readonly Dictionary<DecorationPoint, SeatComponent> seatsBySide = [];

    private Group decorationItemEntities = null!;
    private Group decorationGroupEntities = null!;
    private Group decorationObjectEntities = null!;
    private Group seatsEntities = null!;
    private Group coinEntities = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public GameDataSystem GameData { get; set; } = null!;

    private IEnumerable<DecorationObjectComponent> Decorations =>
        decorationObjectEntities.Entities.Select(static entity =>
            entity.Require<DecorationObjectComponent>()
        );

    protected override void OnInitialize()
    {
        decorationItemEntities = CreateGroup(
            typeof(DecorationItemComponent),
            typeof(DragComponent)
        );
        decorationGroupEntities = CreateGroup(typeof(DecorationGroupComponent));
        decorationObjectEntities = CreateGroup(typeof(DecorationObjectComponent));
        seatsEntities = CreateGroup(typeof(SeatComponent));
        coinEntities = CreateGroup(typeof(CoinComponent), typeof(PlayerDataComponent));
    }

    protected override void OnEnable()
    {
        StreamSystem
            .DecorationsNeeded(GameData)
            .Take(1)
            .Subscribe(_ => ForEach(decorationGroupEntities, MakeDecorations))
            .AddTo(Disposer);
        ForEach(seatsEntities, seat => NoteSeat(seat.Require<SeatComponent>()));
        ForEach(coinEntities, purse => WatchItems(purse.Require<CoinComponent>()));
        StreamSystem
            .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
            .Subscribe(_ => DismissAll())
            .AddTo(Disposer);
    }

    private void MakeDecorations(IEntity entity)
    {
        var group = entity.Require<DecorationGroupComponent>();
        foreach (var template in group.ItemTemplates.OfType<SceneObject>())
        {
            if (group.SceneObject.Children.Any(child => child.Name == template.Name))
                continue;
            var made = TemplateFactory.MakeDecoration(template, group.SceneObject);
            if (made.Get<DecorationObjectComponent>() is not { } decoration)
            {
                made.Destroy();
                continue;
            }

            made.Name = template.Name;
            (decoration.Group, decoration.Type, decoration.Point) = (
                group,
                group.Type,
                group.Point
            );
            decoration.State.Value = DecorationState.NormalHint;
            decoration.ItemTemplate.Value = template;
        }
    }

    private void NoteSeat(SeatComponent seat) =>
        seatsBySide[seat.Index == 0 ? DecorationPoint.Left : DecorationPoint.Right] = seat;

    private void WatchItems(CoinComponent purse) =>
        ForEach(decorationItemEntities, item => WatchDrops(item, purse)).AddTo(purse);

    private void WatchDrops(IEntity entity, CoinComponent purse)
    {
        var item = entity.Require<DecorationItemComponent>();
        var drag = entity.Require<DragComponent>();
        PointerEvent? finger = null;
        drag.OnDrag.Subscribe(pointer => finger = pointer).AddTo(Disposer, drag, purse);
        // What finds no place flies back into the panel.
        drag.Dragging.Where(static isDragging => !isDragging)
            .Subscribe(_ => drag.Release &= FindPlace(item, finger, purse) != null)
            .AddTo(Disposer, drag, purse);
        drag.Target.Where(target => target == null && drag.Release)
            .Subscribe(_ =>
            {
                if (FindPlace(item, finger, purse) is { } decoration)
                    Place(decoration, item.Price);
            })
            .AddTo(Disposer, drag, purse);
    }

    /// <summary>What shows once it is bought; null if nobody sits there, or if it lies there already.</summary>
    private DecorationObjectComponent? FindPlace(
        DecorationItemComponent item,
        PointerEvent? finger,
        CoinComponent purse
    )
    {
        // A drag also ends when the window or the panel goes away, and that buys nothing.
        if (
            finger is not { IsDown: false, IsCutOff: false, Position: var place }
            || place.Y < PanelHeight
            || purse.Amount.Value < item.Price
        )
            return null;
        var side =
            place.X < World.Screen.Size.Value.X * .5f
                ? DecorationPoint.Left
                : DecorationPoint.Right;
        return seatsBySide.GetValueOrDefault(side)?.CustomerTransform.Value == null
            ? null
            : Decorations.FirstOrDefault(decoration =>
                decoration.ItemTemplate.Value == item.ItemTemplate
                && decoration.Point == side
                && decoration.State.Value == DecorationState.NormalHint
            );
    }

    private static void Place(DecorationObjectComponent decoration, int price)
    {
        var released = decoration.Group!.ReleasedObject;
        decoration.Price = price;
        decoration.SceneObject.SetActive(true);
        if (released.Value is { } replaced)
            Hide(replaced);
        // DeductCoinsAfterPlacedDecorationSystem reacts at once and takes the coins.
        released.Value = decoration;
        decoration.State.Value = DecorationState.Released;
    }

    private void DismissAll()
    {
        foreach (var decoration in Decorations)
        {
            if (decoration.State.Value is DecorationState.Default or DecorationState.NormalHint)
                continue;
            EventSystem.Publish(new DismissDecorationEvent(decoration));
            Hide(decoration);
            decoration.Group!.ReleasedObject.Value = null;
        }
    }

    private static void Hide(DecorationObjectComponent decoration)
    {
        decoration.State.Value = DecorationState.NormalHint;
        decoration.SceneObject.SetActive(false);
    }
}
