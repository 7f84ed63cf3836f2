using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dish;

public enum Taste
{
    Sour = 0,
    Pepper = 1,
    Salty = 2,
    Spicy = 3,
}

/// <summary>Authored notes on an ingredient's taste, kept with it wherever it is stored. No rule reads them.</summary>
public sealed class TasteComponent : ComponentBehaviour
{
    [Persistent]
    public float TasteScore;

    [Persistent]
    public float TasteGoodScore;

    [Persistent]
    public float TasteBadScore;

    [Persistent]
    public RangedFloat TasteGoodRange;

    [Persistent]
    public float TasteBadThreshold;

    [Persistent]
    public Dictionary<Taste, float> Taste = [];
}
