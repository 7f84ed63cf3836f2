using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Recipes.Smoothie;

namespace Saucepan.Content.Recipes.Sticks;

/// <summary>A stick that has landed bumps into nothing more. On a glass it leans as its rest does, and a sparkler lights up.</summary>
internal sealed class StuckStick : ComponentBehaviour
{
    /// <summary>The name of what it lands on in a glass.</summary>
    public const string Rest = "Rest";

    protected override void OnStart() =>
        EventSystem!
            .OnEvent<RecordStickDecorationAdd>()
            .Where(added => added.Target == SceneObject)
            .Subscribe(_ => Settle())
            .AddTo(Disposer);

    private void Settle()
    {
        Get<Collider>()!.Enabled = false;
        SceneObject.GetInChildren<ParticleSystem>()?.Play();
        if (SceneObject.Parent!.Name == Rest)
            Transform
                .TurnTo(Transform.Parent!.Rotation * Transform.Rotation, .25)
                .Eased(Ease.OutBack);
    }
}
