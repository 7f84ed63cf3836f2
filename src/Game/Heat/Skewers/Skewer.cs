using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Skewers;

/// <summary>The pieces on one skewer, in their order along it. Fingers slide them, until the skewer is full.</summary>
internal sealed class Skewer(Transform line, CameraEntities cameras)
{
    /// <summary>Metres of the stick that food can take.</summary>
    private const float Length = 0.46f;
    private const int FewestForFull = 4;

    /// <summary>Metres of food that fill a skewer which lies along x, and along z.</summary>
    private const float FullAlongX = 0.39f,
        FullAlongZ = 0.4f;

    /// <summary>Metres that a piece slides in a tick, at most.</summary>
    private const float LongestStep = 5 * Clock.Delta;

    private readonly List<ThreadedPiece> pieces = [];

    public bool IsFull { get; private set; }

    public void Add(Body body)
    {
        if (pieces.Exists(known => known.Body == body))
            return;
        var piece = new ThreadedPiece(body, line, Slide);
        pieces.Insert(pieces.Count(other => other.Place < piece.Place), piece);
        Move(piece, piece.Place);
        IsFull = pieces.Count >= FewestForFull && IsCovered();
    }

    public void Clear()
    {
        pieces.ForEach(static piece => piece.Dispose());
        pieces.Clear();
        IsFull = false;
    }

    public void ReleaseLeavingPieces()
    {
        for (var i = pieces.Count - 1; i >= 0; i--)
            if (pieces[i].HasLeft)
            {
                pieces[i].Dispose();
                pieces.RemoveAt(i);
            }
        IsFull &= pieces.Count >= FewestForFull;
    }

    private bool IsCovered()
    {
        var (all, sum) = (pieces[0].Box.Bounds, Vector3.Zero);
        foreach (var box in pieces.Select(static piece => piece.Box.Bounds))
            (all, sum) = (all.Enclose(box), sum + box.Size);
        var covered = Vector3.Min(all.Size, sum);
        return covered.X >= FullAlongX || covered.Z >= FullAlongZ;
    }

    private void Slide(ThreadedPiece piece, PointerEvent drag)
    {
        if (IsFull || piece.HasLeft)
            return;
        var camera = cameras.Rig!.Get<Camera>()!;
        var depth = camera.WorldToScreen(piece.Body.Transform.Position).Z;
        var way =
            camera.ScreenToWorld(new(drag.Position, depth))
            - camera.ScreenToWorld(new(drag.Position - drag.Delta, depth));
        Move(
            piece,
            piece.Place + Math.Clamp(Vector3.Dot(way, line.Right), -LongestStep, LongestStep)
        );
    }

    /// <summary>It pushes its neighbours along, as far as the stick's ends allow. Too many pieces are squeezed evenly.</summary>
    private void Move(ThreadedPiece moved, float place)
    {
        var squeeze = MathF.Min(1, Length / pieces.Sum(static piece => piece.Width));
        var index = pieces.IndexOf(moved);
        var half = moved.Width * squeeze / 2;
        var lowest = -Length / 2 + pieces.Take(index).Sum(piece => piece.Width * squeeze) + half;
        var highest =
            Length / 2 - pieces.Skip(index + 1).Sum(piece => piece.Width * squeeze) - half;
        moved.Place = place = MathF.Min(MathF.Max(place, lowest), highest);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Distances count towards that side.
            var edge = side * place + half;
            for (var i = index + side; i >= 0 && i < pieces.Count; i += side)
            {
                var width = pieces[i].Width * squeeze;
                var middle =
                    squeeze < 1
                        ? edge + width / 2
                        : MathF.Max(side * pieces[i].Place, edge + width / 2);
                pieces[i].Place = side * middle;
                edge = middle + width / 2;
            }
        }
    }
}
