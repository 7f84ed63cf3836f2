using Saucepan.Engine.Values;

namespace Saucepan.Game.Flow.Loading;

/// <summary>What the loading cover does. "In" means that the game is seen.</summary>
public enum FadeState
{
    FadedIn,
    FadingOut,
    FadedOut,
    FadingIn,
}

public sealed class FadeStateReactiveProperty(FadeState initial) : ReactiveValue<FadeState>(initial)
{
    public FadeStateReactiveProperty()
        : this(FadeState.FadedIn) { }
}
