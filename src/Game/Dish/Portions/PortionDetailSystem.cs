using System.Collections;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dish.Portions;

/// <summary>
/// At the table dozens of small pieces lie in a heap. They get rougher twins than in the kitchen, and only the largest
/// throw shadows.
/// </summary>
public sealed class PortionDetailSystem : SystemBehaviour
{
    /// <summary>Metres.</summary>
    private const float Cell = .008f;

    /// <summary>As long as a cell takes no more pixels than this, the twin is shown.</summary>
    private const float CellPixels = 9;

    /// <summary>Bread and crust are few and plain to see.</summary>
    private const float LargestPiece = .16f;

    private const int ShadowsPerPortion = 5;

    private Group parts = null!;

    protected override void OnInitialize() => parts = CreateGroup(typeof(DishPartComponent));

    protected override void OnEnable() =>
        ForEach(
            parts,
            entity =>
            {
                var part = entity.Require<DishPartComponent>();
                part.IsReady.Where(static isReady => isReady)
                    .Subscribe(_ => StartRoutine(Simplify(part)))
                    .AddTo(Disposer, part);
            }
        );

    /// <summary>One piece a tick: all at once would make the tick of serving late.</summary>
    private static IEnumerator Simplify(DishPartComponent part)
    {
        var pieces = part
            .SceneObject.GetAllInChildren<MeshRenderer>()
            .Where(static piece =>
                piece.SharedMaterial is { Shader: Shader.Food } && Across(piece) < LargestPiece
            )
            .OrderByDescending(Across)
            .ToArray();
        foreach (var (i, piece) in pieces.Index())
        {
            yield return null;
            if (
                !part.IsAlive()
                || !piece.IsAlive()
                || !piece.SceneObject.LiesUnder(part.SceneObject)
            )
                continue;
            var mesh = piece.Mesh!;
            mesh.Coarse = (mesh.Coarse ?? mesh).Coarsened(Cell);
            mesh.CoarseBelow = Across(piece) / Cell * CellPixels;
            if (i < ShadowsPerPortion || !piece.CastsShadow)
                continue;
            piece.CastsShadow = false;
            // The cache hands the object out again as another food.
            Disposable.Create(() => piece.CastsShadow = true).AddTo(part);
        }
    }

    private static float Across(MeshRenderer piece) => piece.LocalBounds.Size.Length();
}
