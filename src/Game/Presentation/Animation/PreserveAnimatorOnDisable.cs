using Saucepan.Engine.Animation;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>
/// Takes down the animator's parameters when a clip calls "OnAnimDisable", and writes them back at the next activation.
/// </summary>
public sealed class PreserveAnimatorOnDisable : Behaviour, IClipListener
{
    private readonly List<AnimatorParameter> parms = [];
    private Animator? anim;

    public void OnAnimDisable()
    {
        if (anim?.Controller is not { } controller)
            return;
        Log.Info($"Saving Animator state: {controller.Parameters.Count}");
        anim.MapAnimatorToParameters(parms);
    }

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == nameof(OnAnimDisable))
            OnAnimDisable();
    }

    protected override void OnStart() => anim = Get<Animator>();

    protected override void OnEnable()
    {
        Log.Info("Restoring Animator state.");
        anim?.MapParametersToAnimator(parms);
        parms.Clear();
    }
}
