using Orrin.Scene;
using R3;
using Saucepan.Content.Touches;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Serving;

/// <summary>What a <see cref="TouchAnswer"/> does, for a portion: its pieces get the touches, and bites change its size.</summary>
internal sealed class JigglesWhenTaken : ComponentBehaviour
{
    private Tween? jiggle;
    private Vector3 restScale;

    protected override void OnStart() =>
        Get<InteractableComponent>()!
            .IsSelected.Where(static isHeld => isHeld)
            .Subscribe(_ => Answer())
            .AddTo(Disposer);

    private void Answer()
    {
        EventSystem!.PlaySound(TouchSounds.Pop);
        // Taken again in the middle of a jiggle, it swings on, and still comes to rest at its own size.
        if (jiggle is null or { IsOver: true })
            restScale = Transform.LocalScale;
        jiggle?.Kill();
        jiggle = Transform.PunchScale(restScale * .2f, .25, elasticity: .3f, restScale: restScale);
    }
}
