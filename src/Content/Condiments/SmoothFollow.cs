using Saucepan.Engine.Objects;

namespace Saucepan.Content.Condiments;

/// <summary>Trails a little behind its parent, which the drag moves in jumps from worktop to rim to food.</summary>
internal sealed class SmoothFollow : Behaviour, IUpdated, ILateUpdated
{
    private const float SharePerTick = .6f;

    private Vector3 place;

    public void OnUpdate() =>
        Transform.Position = place = Vector3.Lerp(place, Transform.Parent!.Position, SharePerTick);

    /// <summary>The first update comes a tick after the drag's first move, which would take it along.</summary>
    public void OnLateUpdate() => Transform.Position = place;

    protected override void OnEnable() => Transform.Position = place = Transform.Parent!.Position;
}
