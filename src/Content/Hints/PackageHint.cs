using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Content.Hints;

/// <summary>The hand that shows how to shake, to a child who holds a package of pasta still over the pot.</summary>
internal static class PackageHint
{
    /// <summary>Of all the pieces that a package has.</summary>
    private const float Plateful = 1 / 3f;

    /// <summary>In pixels a tick. No finger is quite still.</summary>
    private const float Trembling = 3;

    public static void Add(SceneObject canvas) =>
        HintHand.Add(canvas, nameof(PackageHint), HandMovements.Holding, ShakeHere);

    /// <summary>It is time to pour pasta: there is no plateful in the pot yet, and what there is isn't cooking.</summary>
    public static bool IsWanted(HintView view) =>
        view.Stages.CurrentStageEvent
            is { State: (Step.Step1, Stage.Stage1), RecipeName: RecipeType.Pasta }
        && view.The<SpawnPastaSystem>() is { } pouring
        && view.Find("PotAbsorb")?.Get<AbsorberComponent>()?.Items.Count is { } pieces
        && pieces < Plateful * pouring.MaxCount
        && (pieces == 0 || view.The<StoveComponent>() is { Level: 0 });

    private static Gesture? ShakeHere(HintView view)
    {
        if (
            view.World.Pointer.Fingers is not [{ IsDown: true } finger, ..]
            || finger.Delta.Length() > Trembling
            || !IsWanted(view)
            || view.The<PastaPackageComponent>() is not { IsOpened.Value: true } package
        )
            return null;
        var place = view.PlaceOf(package.Transform.Position);
        return Gesture.Shake(place, place);
    }
}
