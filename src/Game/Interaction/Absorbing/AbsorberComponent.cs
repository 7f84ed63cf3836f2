using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Containers;

namespace Saucepan.Game.Interaction.Absorbing;

/// <summary>What kind of container catches the food. Content stores the numbers.</summary>
public enum AbsorbType
{
    None = 0,
    Pot = 100,
    Pan = 200,
    DeepFryer = 300,
    Wok = 400,
    Strainer = 500,
    PizzaStone = 600,
    Oven = 700,
    CuttingBoard = 800,
    Blender = 900,
    BBQ = 1000,
    Plate = 1100,
    SandwichPlate = 1200,
    Bowl = 1300,
    TrashCan = 1400,
}

/// <summary>How long food that was laid down moves before it is stopped for good.</summary>
public enum Settling
{
    /// <summary>Until it is slow: it stays where a finger let it go.</summary>
    Briefly,

    /// <summary>It may tip over and slide, because nobody chose its place.</summary>
    UntilSteady,

    /// <summary>It has lain there before.</summary>
    NotAtAll,
}

public readonly record struct LaidFood(SceneObject Food, Settling Settling = Settling.Briefly);

/// <summary>How food lay in a vessel before it made way for a piece.</summary>
/// <param name="Places">Relative to the food's parent, and without what a finger has moved since.</param>
public sealed record Arrangement(SceneObject ChangedFor, Dictionary<Collider, Pose> Places);

/// <summary>A place in the kitchen that catches and holds the food dropped into it.</summary>
public sealed class AbsorberComponent : ComponentBehaviour
{
    /// <summary>Brings what settles inside to rest.</summary>
    [Persistent]
    public bool SuppressIngredients;

    /// <summary>Seconds over which an item's speed is averaged before it is stopped.</summary>
    [Persistent]
    public float SuppressDelay = 0.1f;

    /// <summary>Metres a second.</summary>
    [Persistent]
    public float SuppressThreshold = 0.02f;

    /// <summary>Its object carries the trigger that catches.</summary>
    [Persistent]
    public readonly ReactiveValue<Transform?> InteractionArea = new();

    /// <summary>Caught items hang below it; without one nothing enters.</summary>
    [Persistent]
    public readonly ReactiveValue<Transform?> Container = new();

    /// <summary>Multiplies the size of what enters.</summary>
    [Persistent]
    public readonly ReactiveValue<float> Scale = new(1);

    [Persistent]
    public int layerMask = -1;

    /// <summary>The template of a splash, played where an item enters.</summary>
    [Persistent]
    public SceneObject? Particles;

    /// <summary>What it holds now.</summary>
    public readonly ReactiveCollection<SceneObject> Items = [];

    /// <summary>What entered but lies outside the container's volume.</summary>
    public readonly List<SceneObject> OutsideItems = [];

    /// <summary>Everything that entered and was not taken out, even if it fell out again.</summary>
    public readonly List<SceneObject> AllItems = [];

    /// <summary>For each piece that a finger has pulled out from under others: where those lay.</summary>
    public Dictionary<Collider, Dictionary<Collider, Vector3>> PulledFrom { get; } = [];

    /// <summary>The oldest first.</summary>
    public List<Arrangement> EarlierArrangements { get; } = [];

    /// <summary>Of food that is on its way to a new place in the vessel.</summary>
    public Tween? Travel { get; set; }

    /// <summary>Publish to it what was laid down in the vessel, and it stays there.</summary>
    public Signal<LaidFood> Laid { get; } = new();

    [Persistent]
    public AbsorbType Type;

    /// <summary>False for what only leans on the rim from outside. Vessels without a volume hold all that they caught.</summary>
    public bool IsInside(SceneObject item) =>
        Get<ContainerComponent>() is not { } volume
        || item.GetInChildren<Collider>() is not { } collider
        || volume.IsInContainer(collider);

    /// <summary>How many of the items still exist.</summary>
    public int Count
    {
        get
        {
            var count = 0;
            foreach (var item in Items)
                if (item.IsAlive())
                    count++;
            return count;
        }
    }
}
