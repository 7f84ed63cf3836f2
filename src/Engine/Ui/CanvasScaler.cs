using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Lets a canvas be laid out for one size and grow or shrink with the screen.</summary>
public sealed class CanvasScaler : Component
{
    [Persistent]
    public Vector2 Reference { get; set; } = new(1280, 800);

    /// <summary>0 keeps the reference's width, 1 its height, values between blend the two.</summary>
    [Persistent]
    public float MatchWidthOrHeight
    {
        get;
        set
        {
            field = value;
            if (IsAttached)
                Get<Canvas>()?.Fit();
        }
    }

    /// <summary>The whole reference always fits, and a wide one stands upright on a tall screen. Matching doesn't count then.</summary>
    [Persistent]
    public bool FitsEitherShape { get; set; }

    internal float FactorFor(Vector2 screen)
    {
        if (FitsEitherShape)
        {
            var turns = screen.X <= screen.Y && Reference.X > Reference.Y;
            var share = screen / (turns ? new(Reference.Y, Reference.X) : Reference);
            return MathF.Min(share.X, share.Y);
        }
        var byWidth = MathF.Log2(screen.X / Reference.X);
        var byHeight = MathF.Log2(screen.Y / Reference.Y);
        return MathF.Pow(2, byWidth + (byHeight - byWidth) * MatchWidthOrHeight);
    }
}
