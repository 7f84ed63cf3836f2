using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>Lends a ready copy to the finger that pulls at a tray entry, if the player can buy it.</summary>
public sealed class DragDecorationSystem : SystemBehaviour
{
    /// <summary>Where an entry's animator answers the child's fingers.</summary>
    public const int AnswerLayer = 1;

    /// <summary>The idle copies of each template.</summary>
    private readonly Dictionary<SceneObject, List<SceneObject>> pool = [];
    private readonly Dictionary<DecorationItemComponent, SceneObject> lent = [];

    private Group decorationItemEntities = null!;
    private Group coinsEntities = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public GameDataSystem GameData { get; set; } = null!;

    protected override void OnInitialize()
    {
        decorationItemEntities = CreateGroup(
            typeof(DecorationItemComponent),
            typeof(DragComponent),
            typeof(Animator)
        );
        coinsEntities = CreateGroup(typeof(CoinComponent), typeof(PlayerDataComponent));
    }

    protected override void OnEnable()
    {
        StreamSystem
            .DecorationsNeeded(GameData)
            .Merge(
                StreamSystem
                    .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
                    .AsTrigger()
            )
            .Take(1)
            .Subscribe(_ => ForEach(decorationItemEntities, MakeCopy))
            .AddTo(Disposer);
        ForEach(coinsEntities, purse => WatchItems(purse.Require<CoinComponent>()));
    }

    private void MakeCopy(IEntity item)
    {
        if (item.Require<DecorationItemComponent>().ItemTemplate is not { } template)
            return;
        pool.TryAdd(template, []);
        pool[template].Add(TemplateFactory.MakeDecoration(template, SceneObject));
    }

    private void WatchItems(CoinComponent purse) =>
        ForEach(decorationItemEntities, item => WatchDrags(item, purse)).AddTo(purse);

    private void WatchDrags(IEntity entity, CoinComponent purse)
    {
        var item = entity.Require<DecorationItemComponent>();
        var drag = entity.Require<DragComponent>();
        drag.DestroyTargetAfterReleaseTrue = drag.DestroyTargetAfterReleaseFalse = false;
        drag.Dragging.Where(static isDragging => isDragging)
            .Subscribe(_ => Lend(item, drag, purse))
            .AddTo(Disposer, drag, purse);
        drag.Target.Where(static target => target == null)
            .Subscribe(_ => TakeBack(item))
            .AddTo(Disposer, drag, purse);
    }

    private void Lend(DecorationItemComponent item, DragComponent drag, CoinComponent purse)
    {
        if (
            item.ItemTemplate == null
            || !item.CanBeBought(GameData.PlayerLevel.Value, purse.Amount.Value)
        )
        {
            item.Get<Animator>()!
                .Play(AnimatorParameters.Confirming, AnswerLayer, normalizedTime: 0);
            return;
        }

        if (!pool.TryGetValue(item.ItemTemplate, out var idle))
            return;
        idle.RemoveAll(static copy => !copy.IsAlive());
        if (idle is not [var copy, ..])
            return;
        idle.RemoveAt(0);
        drag.Target.Value = lent[item] = copy;
        copy.Transform.Position = drag.TouchObject!.Transform.Position;
        copy.SetActive(true);
    }

    private void TakeBack(DecorationItemComponent item)
    {
        if (!lent.Remove(item, out var copy))
            return;
        copy.OrNull()?.SetActive(false);
        pool[item.ItemTemplate!].Add(copy);
    }
}
