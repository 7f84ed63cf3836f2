using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Presentation.Animation.Actions;

/// <summary>
/// Of several parameters that share the highest value, raises one above the others while the state lasts, and takes
/// turns: a guest who likes salt and pepper alike shows both, one after the other.
/// </summary>
public sealed class CoordinatedSelector : StateMachineAction
{
    /// <summary>What the parameters were when they were last read.</summary>
    public Dictionary<int, int> ParameterTable { get; } = [];

    /// <summary>Those that had their turn.</summary>
    public List<int> PreviousParameters { get; } = [];

    public IDisposable? WaitForExit { get; private set; }

    public List<string> Parameters
    {
        get;
        init
        {
            field = value;
            foreach (var name in value)
                ParameterTable[Animator.Hash(name)] = 0;
        }
    } = [];

    public override void Execute(StateMachineActionObject step)
    {
        if (Parameters.Count == 0)
            return;
        var animator = step.Animator;
        foreach (var parameter in ParameterTable.Keys)
            ParameterTable[parameter] = animator.GetInt(parameter);
        var highest = ParameterTable.Values.Max();
        int[] tied = [.. ParameterTable.Where(p => p.Value == highest).Select(static p => p.Key)];

        var chosen = Choose(animator, tied);
        PreviousParameters.Add(chosen);
        WaitForExit?.Dispose();
        WaitForExit = Observable
            .EveryUpdate()
            .TakeWhile(_ => animator.IsAlive())
            .SkipWhile(_ => animator.State(step.LayerIndex) != step.PathHash)
            .SkipWhile(_ => animator.State(step.LayerIndex) == step.PathHash)
            .Take(1)
            .Subscribe(_ => Restore(animator, tied, highest));
        animator.SetInt(chosen, highest + 1);
    }

    private int Choose(Animator animator, int[] tied)
    {
        foreach (var parameter in tied)
        {
            animator.SetInt(parameter, 0);
            if (!PreviousParameters.Contains(parameter))
                return parameter;
        }
        PreviousParameters.Clear();
        return tied[0];
    }

    private static void Restore(Animator animator, int[] tied, int value)
    {
        foreach (var parameter in tied)
            if (animator.GetInt(parameter) is var now && (now == 0 || now == value + 1))
                animator.SetInt(parameter, value);
    }
}
