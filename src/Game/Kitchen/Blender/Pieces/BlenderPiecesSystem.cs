using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Heat;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Kitchen.Blender.Pieces;

/// <summary>
/// Whenever a chopped piece is shown, it takes the look of one of the foods in the jar. Each food gives its look once before
/// any does so again, or the juice of a pink blend might be yellow.
/// </summary>
public sealed class BlenderPiecesSystem : SystemBehaviour
{
    private readonly List<SceneObject> notYetSeen = [];
    private Group blenders = null!;
    private Group choppedPieces = null!;

    protected override void OnInitialize()
    {
        blenders = CreateGroup(typeof(BlenderComponent));
        choppedPieces = CreateGroup(
            typeof(ChoppedComponent),
            typeof(MeshRenderer),
            typeof(ColorComponent),
            typeof(HeatableComponent),
            typeof(ViewComponent)
        );
    }

    protected override void OnEnable()
    {
        ForEach(choppedPieces, entity => SetUpPiece(entity.Require<ChoppedComponent>()));
        // A piece that was made anew from its text has the tray's white material.
        EventSystem
            .OnPieceRestored()
            .Where(InventoryComponent.IsBlended)
            .Subscribe(static piece => piece.OwnObject()?.ShowBlenderColor())
            .AddTo(Disposer);
        // The cache may hand out a blended piece as a plain food, which must not taste of the old mixture.
        OnEvent<CachedIngredientInstantiateEvent>(static e =>
            e.Entity.GetComponent<FoodTypeCollectionComponent>()?.FoodTypes.Clear()
        );
    }

    private void SetUpPiece(ChoppedComponent chopped)
    {
        var piece = chopped.SceneObject;
        var mesh = piece.Get<MeshRenderer>()!.Mesh!;
        mesh.Paint = new Color[mesh.Vertices.Length];
        piece.SetActive(false);
        piece
            .Activity()
            .Activated.Subscribe(_ => TakeLookOfAnyFood(piece))
            .AddTo(Disposer, chopped);
    }

    private void TakeLookOfAnyFood(SceneObject piece)
    {
        if (
            blenders.Entities.LastOrDefault()?.Require<BlenderComponent>()
            is not { Absorber.Items.Count: > 0 } blender
        )
            return;
        // Food that was dropped into a finished blend isn't part of it yet.
        var candidates = blender
            .Absorber.Items.Where(item => blender.Power.Value > 0 || !item.ActiveSelf)
            .ToList();
        if (candidates.Count == 0)
            candidates.AddRange(blender.Absorber.Items);
        notYetSeen.RemoveAll(food => !candidates.Contains(food));
        if (notYetSeen.Count == 0)
            notYetSeen.AddRange(candidates);
        var food = notYetSeen[World.Chance.Next(notYetSeen.Count)];
        notYetSeen.Remove(food);
        piece.TakeLookOf(food);
    }
}
