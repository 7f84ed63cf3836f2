using Saucepan.Game.Flow.Ordering;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>A dish picked on the menu is heard.</summary>
public sealed class FoodMenuAudioSystem : SystemBehaviour
{
    protected override void OnEnable() =>
        OnEvent<RecipeSelectedEvent>(_ => EventSystem.PlaySound("menu/pick"));
}
