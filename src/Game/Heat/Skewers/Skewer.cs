using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Game.Heat.Skewers;

/// <summary>The pieces on one skewer. They push each other along it, and freeze once it is full.</summary>
internal sealed class Skewer(Transform line)
{
    private const float Length = SkewerComponent.Length;
    private const int FewestForFull = 4;

    /// <summary>Metres of food that fill a skewer which lies along x, and along z.</summary>
    private const float FullAlongX = 0.39f,
        FullAlongZ = 0.4f;

    /// <summary>Physics lets touching pieces overlap by less, and must be allowed to put them to sleep.</summary>
    private const float Slack = 0.003f;

    private readonly List<ThreadedPiece> pieces = [];
    private readonly List<float> places = [];

    public bool IsFull { get; private set; }

    public void Add(Body body, Camera camera)
    {
        if (pieces.Exists(known => known.Body == body))
            return;
        var piece = new ThreadedPiece(body, line, camera);
        pieces.Insert(pieces.Count(other => other.Place < piece.Place), piece);
        Spread();
        SetFull(false);
    }

    public void Clear()
    {
        pieces.ForEach(static piece => piece.Dispose());
        pieces.Clear();
        IsFull = false;
    }

    public void Update()
    {
        for (var i = pieces.Count - 1; i >= 0; i--)
            if (pieces[i].HasLeft)
            {
                pieces[i].Dispose();
                pieces.RemoveAt(i);
            }
        if (!IsFull)
            Spread();
        var isFull = pieces.Count >= FewestForFull && (IsFull || IsCovered());
        if (isFull != IsFull)
            SetFull(isFull);
    }

    private void SetFull(bool isFull)
    {
        IsFull = isFull;
        foreach (var piece in pieces)
            piece.Body.IsKinematic = isFull;
    }

    private bool IsCovered()
    {
        var (all, sum) = (pieces[0].Box.Bounds, Vector3.Zero);
        foreach (var piece in pieces)
        {
            var box = piece.Box.Bounds;
            (all, sum) = (all.Enclose(box), sum + box.Size);
        }
        var covered = Vector3.Min(all.Size, sum);
        return covered.X >= FullAlongX || covered.Z >= FullAlongZ;
    }

    /// <summary>
    /// Keeps the pieces in their order, side by side and between the stick's ends. Physics can't: it parts deeply
    /// overlapping boxes the shortest way, which is often a frozen axis. Too many pieces are squeezed evenly.
    /// </summary>
    private void Spread()
    {
        var total = 0f;
        foreach (var piece in pieces)
            total += piece.Width;
        var squeeze = MathF.Min(1, Length / total);
        places.Clear();
        var edge = -Length / 2;
        foreach (var piece in pieces)
        {
            var half = piece.Width * squeeze / 2;
            places.Add(MathF.Max(piece.Place, edge + half));
            edge = places[^1] + half;
        }
        edge = Length / 2;
        for (var i = pieces.Count - 1; i >= 0; i--)
        {
            var half = pieces[i].Width * squeeze / 2;
            var place = MathF.Min(places[i], edge - half);
            edge = place - half;
            if (MathF.Abs(place - pieces[i].Place) > Slack)
                pieces[i].Place = place;
        }
    }
}
