using Saucepan.Engine.Animation;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>What a parameter of an animator was at some moment.</summary>
public sealed class AnimatorParameter
{
    public AnimatorParameter(Animator animator, int hash)
    {
        parameterHash = hash;
        type = animator.Controller!.Parameters.First(known => known.Hash == hash).Kind;
        data = type switch
        {
            ParameterKind.Float => animator.GetFloat(hash),
            ParameterKind.Int => animator.GetInt(hash),
            ParameterKind.Bool => animator.GetBool(hash),
            _ => null,
        };
    }

    public AnimatorParameter(Animator animator, string name)
        : this(animator, Animator.Hash(name)) { }

    public ParameterKind type { get; }

    public int parameterHash { get; }

    /// <summary>None for a trigger.</summary>
    public object? data { get; }

    /// <summary>Triggers stay as they are.</summary>
    public void WriteTo(Animator animator)
    {
        switch (data)
        {
            case float value:
                animator.SetFloat(parameterHash, value);
                break;
            case int value:
                animator.SetInt(parameterHash, value);
                break;
            case bool value:
                animator.SetBool(parameterHash, value);
                break;
        }
    }
}
