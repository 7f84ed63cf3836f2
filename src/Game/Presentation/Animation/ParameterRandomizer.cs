using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>Rolls dice for a whole-number parameter now and then, so that waiting guests don't all yawn at once.</summary>
public sealed class ParameterRandomizer : ComponentBehaviour
{
    /// <summary>Seconds to the first throw.</summary>
    [Persistent]
    public float Delay { get; set; }

    /// <summary>Seconds from throw to throw.</summary>
    [Persistent]
    public float Interval { get; set; } = 1;

    [Persistent]
    public string ParameterName { get; set; } = "";

    /// <summary>The upper end is never thrown.</summary>
    [Persistent]
    public RangedInt Range { get; set; }
}

public sealed class AnimatorParameterRandomizationSystem : SystemBehaviour
{
    private Group randomizers = null!;

    protected override void OnInitialize() =>
        randomizers = CreateGroup(typeof(Animator), typeof(ParameterRandomizer));

    protected override void OnEnable() =>
        randomizers
            .OnAdd()
            // Code that adds the component sets its fields afterwards.
            .DelayFrame(1)
            .Subscribe(RollRegularly)
            .AddTo(Disposer);

    private void RollRegularly(IEntity entity)
    {
        if (entity.GetComponent<ParameterRandomizer>() is not { } dice)
            return;
        var animator = entity.Require<Animator>();
        var parameter = Animator.Hash(dice.ParameterName);
        Observable
            .Timer(TimeSpan.FromSeconds(dice.Delay), TimeSpan.FromSeconds(dice.Interval))
            .Subscribe(_ =>
            {
                if (SceneObject.ActiveInHierarchy)
                    animator.SetInt(parameter, dice.Range.Draw(World.Looks));
            })
            .AddTo(Disposer, dice);
    }
}
