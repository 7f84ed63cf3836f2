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
        var drag = entity.Require<DragComponent>();
        PointerEvent? finger = null;
        drag.OnDrag.Subscribe(pointer => finger = pointer).AddTo(Disposer, drag, purse);
        // A drag also ends when the window or the panel goes away, and that buys nothing.
        drag.Target.Where(target => target == null && finger is { IsDown: false, IsCutOff: false })
            .Subscribe(_ =>
                Drop(entity.Require<DecorationItemComponent>(), finger!.Position, purse)
            )
            .AddTo(Disposer, drag, purse);
    }

    private void Drop(DecorationItemComponent item, Vector2 place, CoinComponent purse)
    {
        var side =
            place.X < World.Screen.Size.Value.X * .5f
                ? DecorationPoint.Left
                : DecorationPoint.Right;
        if (
            place.Y < PanelHeight
            || seatsBySide.GetValueOrDefault(side)?.CustomerTransform.Value == null
        )
            return;

        foreach (var decoration in Decorations)
            if (
                decoration.ItemTemplate.Value == item.ItemTemplate
                && decoration.Point == side
                && decoration.State.Value == DecorationState.NormalHint
                && purse.Amount.Value >= item.Price
            )
                Place(decoration, item.Price);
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
