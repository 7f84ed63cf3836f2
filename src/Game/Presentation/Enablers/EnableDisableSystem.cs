using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Presentation.Enablers;

/// <summary>Brings commands to the objects that answer to them. Each keeps to the newest one that concerns it.</summary>
public sealed class EnableDisableSystem : SystemBehaviour
{
    private Group enablers = null!;
    private Group enablables = null!;

    protected override void OnInitialize()
    {
        enablers = CreateGroup(typeof(EnablerComponent));
        enablables = CreateGroup(typeof(EnablableComponent));
    }

    protected override void OnEnable()
    {
        ForEach(enablers, Offer);
        ForEach(enablables, ListenForCommands);
    }

    private void Offer(IEntity entity)
    {
        var enabler = entity.Require<EnablerComponent>();
        enabler
            .SceneObject.Pointer()
            .Click.Where(static click => !click.IsDragging)
            .Subscribe(_ =>
                EventSystem.Publish(new EnablerPreferenceChangedEvent(enabler.Preference))
            )
            .AddTo(Disposer, enabler);
    }

    private void ListenForCommands(IEntity entity)
    {
        var enablable = entity.Require<EnablableComponent>();
        if (entity.GetComponent<Animator>() is { } own && !enablable.Animators.Contains(own))
            enablable.Animators.Add(own);
        var pending = new SerialDisposable().AddTo(Disposer, enablable);
        OnEvent<EnablerPreferenceChangedEvent>(changed =>
            {
                if (Find(enablable, changed.Preference.Value) is not var (layer, command))
                    return;
                var delay = command.DelayMinMax.Draw(World.Chance);
                pending.Disposable = Observable
                    .Timer(TimeSpan.FromSeconds(delay))
                    .Subscribe(_ => Play(enablable, layer, command.Command));
            })
            .AddTo(enablable);
    }

    // The object's own order decides, and only its first match counts.
    private static (int Layer, EnablableCommand Command)? Find(
        EnablableComponent enablable,
        EnablerPreference? wanted
    )
    {
        if (enablable.Preference is not { } own || wanted == null)
            return null;
        foreach (var (layer, type) in own.Types)
            if (wanted.Enablables.Find(command => command.Type == type) is { } command)
                return (layer, command);
        return null;
    }

    private static void Play(EnablableComponent enablable, int layer, AnimatorCommands command)
    {
        foreach (var animator in enablable.Animators)
            if (animator.IsAlive() && animator.SceneObject.ActiveInHierarchy)
                animator.Play(Animator.Hash(command.AsString()), layer, normalizedTime: 0);
    }
}
