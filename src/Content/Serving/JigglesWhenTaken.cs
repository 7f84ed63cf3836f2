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

    protected override void OnStart() =>
        Get<InteractableComponent>()!
            .IsSelected.Where(static isHeld => isHeld)
            .Subscribe(_ => Answer())
            .AddTo(Disposer);

    private void Answer()
    {
        EventSystem!.PlaySound(TouchSounds.Pop);
        jiggle?.Kill(complete: true);
        jiggle = Transform.PunchScale(Transform.LocalScale * .2f, .25, elasticity: .3f);
    }
}
