using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Recipes.Pasta;

public enum PastaState
{
    Raw = 0,
    AddedPastas = 1,
    GoToDrainer = 2,
    MoveToPlate = 3,
    WaitForSauces = 4,
    AddedSauces = 5,
    AddedCondiments = 6,
}

public sealed class PastaStateReactiveProperty(PastaState initial)
    : ReactiveValue<PastaState>(initial)
{
    public PastaStateReactiveProperty()
        : this(PastaState.Raw) { }
}

/// <summary>How far the pasta dish has come. Its pieces are objects of their own.</summary>
public sealed class PastaComponent : ComponentBehaviour
{
    [Persistent]
    public PastaStateReactiveProperty State { get; } = new();
}
