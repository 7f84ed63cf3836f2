using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Heat;

/// <summary>Shows a food's gloss on its material, which never gets duller again.</summary>
public sealed class GlossySystem : SystemBehaviour
{
    public Group GlossyEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        GlossyEntities = CreateGroup(typeof(GlossyComponent), typeof(MeshRenderer));

    protected override void OnEnable()
    {
        ForEach(GlossyEntities, FollowGloss);
        EventSystem.OnPieceRestored().Subscribe(ShowGloss).AddTo(Disposer);
    }

    private void FollowGloss(IEntity piece)
    {
        var gloss = piece.Require<GlossyComponent>();
        gloss.glossy.Subscribe(_ => ShowGloss(piece)).AddTo(Disposer, gloss);
    }

    private static void ShowGloss(IEntity piece)
    {
        if (
            piece.GetComponent<GlossyComponent>() is { } gloss
            && piece.GetComponent<MeshRenderer>()?.SharedMaterial?.Values is { } values
            && values.TryGet(ShaderValue.Smoothness, out var shown)
        )
            values.Set(ShaderValue.Smoothness, MathF.Max(shown.X, Math.Clamp(gloss.Glossy, 0, 1)));
    }
}
