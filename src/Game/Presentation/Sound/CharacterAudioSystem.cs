using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>
/// Gives the guests their voices: all of them in the dining room; while a dish is made, only the one it is for.
/// </summary>
public sealed class CharacterAudioSystem : SystemBehaviour
{
    private const string AtTheTable = "MainAudio";
    private const string WatchingTheCook = "FridgeAudio";

    private IEntity? orderingCustomer;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    protected override void OnEnable()
    {
        StreamSystem
            .CustomerStream.Subscribe(customer => orderingCustomer = customer)
            .AddTo(Disposer);
        OnEvent<CharacterPreEnteredRestaurantEvent>(e => ChangeVoice(e.Character, AtTheTable));
        OnEvent<CharacterExitedRestaurantEvent>(e => RemoveVoice(e.Character));
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ =>
            {
                foreach (var customer in SeatedCustomers.Entities)
                    if (customer == orderingCustomer)
                        ChangeVoice(customer, WatchingTheCook);
                    else
                        RemoveVoice(customer);
            })
            .AddTo(Disposer);
        Observable
            .Merge(StreamSystem.RecipeRestartedAndFaded, StreamSystem.RecipeCompletedAndFaded)
            .Where(static recipe => recipe != null)
            .Subscribe(_ =>
            {
                foreach (var customer in SeatedCustomers.Entities)
                    ChangeVoice(customer, AtTheTable);
            })
            .AddTo(Disposer);
    }

    private void ChangeVoice(IEntity entity, string voice)
    {
        RemoveVoice(entity);
        var character = entity.Require<CharacterComponent>();
        NextTick(() =>
            {
                var template = World.Resources.Load<SceneObject>(character.Name + voice);
                if (template != null)
                    character.AudioInstance = TemplateFactory.Instantiate(
                        template,
                        character.SceneObject
                    );
            })
            .AddTo(character);
    }

    private static void RemoveVoice(IEntity entity)
    {
        var character = entity.Require<CharacterComponent>();
        character.AudioInstance?.Destroy();
        character.AudioInstance = null;
    }
}
