using Saucepan.Engine.Pointing;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dish.Dishware;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>Plates clink when they are picked up and when they are clean; the sponge is heard while it wipes.</summary>
public sealed class CleaningAudioSystem : SystemBehaviour
{
    private const string Sponge = "cleaning/apply/sponge";

    // Made once: it is published again and again during a drag.
    private readonly AudioEvent wiping = new(Sponge, PlayType.Play, false);
    private Group sponges = null!;

    [Inject]
    public DirtyDishware DirtyPlates { get; set; } = null!;

    protected override void OnInitialize() =>
        sponges = CreateGroup(typeof(SpongeComponent), typeof(ViewComponent));

    protected override void OnEnable()
    {
        ForEach(
            DirtyPlates,
            entity =>
            {
                var plate = entity.Require<SimpleDishwareComponent>();
                plate
                    .SceneObject.Pointer()
                    .BeginDrag.Subscribe(_ => Request("cleaning/pick/plate"))
                    .AddTo(Disposer, plate);
            }
        );
        DirtyPlates.OnRemove().Subscribe(_ => Request("cleaning/apply/plate")).AddTo(Disposer);
        ForEach(sponges, SoundWhileWiping);
    }

    private void SoundWhileWiping(IEntity sponge)
    {
        var view = sponge.Require<ViewComponent>();
        var drags = view.Transforms[0].SceneObject.Pointer().Drag;
        drags
            .ThrottleFirst(TimeSpan.FromSeconds(1))
            .Subscribe(_ => EventSystem.Publish(wiping))
            .AddTo(Disposer, view);
        // The sponge may go while it still sounds; ending the stream sends the stop at once.
        drags
            .TakeUntil(sponges.OnRemove().Where(gone => gone == sponge))
            .Debounce(TimeSpan.FromSeconds(0.5))
            .Subscribe(_ => Request(Sponge, PlayType.Stop))
            .AddTo(Disposer);
    }

    private void Request(string name, PlayType type = PlayType.Play) =>
        EventSystem.PlaySound(name, type);
}
