using Saucepan.Engine.Objects;

namespace Saucepan.Content.Condiments;

/// <summary>Trails a little behind its parent, which the drag moves in jumps from worktop to rim to food.</summary>
internal sealed class SmoothFollow : Behaviour, IUpdated
{
    private const float SharePerTick = .6f;

    private Vector3 place;

    public void OnUpdate() =>
        Transform.Position = place = Vector3.Lerp(place, Transform.Parent!.Position, SharePerTick);

    protected override void OnEnable() => Transform.Position = place = Transform.Parent!.Position;
}
