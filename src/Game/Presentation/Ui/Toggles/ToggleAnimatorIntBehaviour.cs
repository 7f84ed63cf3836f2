using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>Each call of <see cref="Execute"/> moves animator parameters on to the next of their values.</summary>
public sealed class ToggleAnimatorIntBehaviour : Behaviour
{
    [Persistent]
    public AnimatorToggleIntDelegateTable actions { get; set; } = [];

    public void Execute()
    {
        foreach (var (toggle, calls) in actions)
        {
            var value = toggle.TargetAnimator!.GetInt(toggle.ParameterHash);
            // A value that is not among them counts as the last one.
            var next = toggle.Values.IndexOf(value) + 1;
            calls.Invoke(toggle.ParameterHash, toggle.Values[next % toggle.Values.Count]);
        }
    }
}
