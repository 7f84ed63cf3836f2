using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Game.Dining.Menu;

/// <summary>The badge of the customer whose turn it is shows beside the recipe that the child picks.</summary>
public sealed class FoodMenuPortraitSystem : SystemBehaviour
{
    private Group foodMenuEntities = null!;
    private Group characterPortraits = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>Rewritten for each customer: shows its badge and hides the others.</summary>
    [Persistent]
    public EnablerPreferenceReactiveProperty EnablablePortraits { get; } = new(new());

    /// <summary>Out of every camera's sight: a badge that is seen starts the automatic order.</summary>
    [Persistent]
    public Vector3 HidePoint { get; set; } = new(100, 100, 100);

    protected override void OnInitialize()
    {
        foodMenuEntities = CreateGroup(typeof(FoodMenuComponent));
        characterPortraits = CreateGroup(typeof(CharacterPortraitComponent));
    }

    protected override void OnEnable() =>
        ForEach(foodMenuEntities, menu => SetUpMenu(menu.Require<FoodMenuComponent>()));

    private void SetUpMenu(FoodMenuComponent menu)
    {
        StreamSystem
            .CustomerStream.DistinctUntilChanged()
            .Do(customer => ChoosePortrait(customer.Require<CharacterComponent>().ID))
            .DelayFrame(1)
            .Subscribe(_ =>
                EventSystem.Publish(new EnablerPreferenceChangedEvent(EnablablePortraits))
            )
            .AddTo(Disposer, menu);
        ForEach(
                characterPortraits,
                portrait => SetUpPortrait(portrait.Require<CharacterPortraitComponent>(), menu)
            )
            .AddTo(menu);
    }

    private void ChoosePortrait(CharacterID shown)
    {
        var commands = EnablablePortraits.Value!.Enablables;
        commands.Clear();
        foreach (var id in Enum.GetValues<CharacterID>())
            if (id != shown)
                commands.Add(new(TypeOf(id), AnimatorCommands.Deactivating));
        commands.Add(new(TypeOf(shown), AnimatorCommands.Activating));
    }

    private static EnablableType TypeOf(CharacterID id) => Enum.Parse<EnablableType>(id.AsString());

    private void SetUpPortrait(CharacterPortraitComponent portrait, FoodMenuComponent menu)
    {
        portrait.Transform.Position = HidePoint;
        var hidden = Observable.Merge(
            menu.IsOrdering.Where(static ordering => !ordering).AsTrigger(),
            EventSystem.OnEvent<FoodMenuPageTurnedEvent>().AsTrigger()
        );
        Observable
            .Merge(
                EventSystem.OnEvent<RecipeSelectedEvent>().Select(PlacesBeside),
                hidden.Select(_ => Observable.Return(HidePoint))
            )
            .Switch()
            .Subscribe(place => portrait.Transform.Position = place)
            .AddTo(Disposer, menu, portrait);
    }

    /// <summary>Every tick, because the book may still be on its way.</summary>
    private static Observable<Vector3> PlacesBeside(RecipeSelectedEvent selected)
    {
        var recipe = selected.SelectedRecipe;
        var card = recipe.SceneObject.GetInParents<RecipeContainerComponent>(includeInactive: true);
        var offset = card?.CharacterPortraitOffset ?? Vector3.Zero;
        return Observable.EveryUpdate().Select(_ => recipe.Position + offset);
    }
}
