using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>Hands out packages of one kind of pasta when it is dragged.</summary>
public sealed class PastaSelectorComponent : ComponentBehaviour
{
    [Persistent]
    public SceneObject? PastaPackage;

    /// <summary>What it has handed out.</summary>
    public ReactiveValue<PastaPackageComponent?> CurrentPackage { get; } = new();

    /// <summary>Holds the package while it is out.</summary>
    public SceneObject? Target;

    /// <summary>Turning it tips the package.</summary>
    public Transform? Axis;

    public Tween? PourTweener;

    public Tween? ReplyTweener;
}

/// <summary>The selectors that have handed out a package at least once.</summary>
public sealed class PastaPackageSelectors : Group
{
    public override IReadOnlyList<GroupPredicate> Predicates { get; } =
    [
        static entity =>
            entity
                .Require<PastaSelectorComponent>()
                .CurrentPackage.Where(static package => package.IsAlive())
                .Select(static _ => true),
    ];

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(PastaSelectorComponent), typeof(DragComponent)];
        base.Initialize(eventSystem, poolManager);
    }
}
