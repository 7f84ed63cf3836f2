using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>None holds only until the camera gets its first target.</summary>
public enum CameraState
{
    None,
    Transitioning,
    Idle,
}

public sealed class CameraStateReactiveProperty(CameraState initial)
    : ReactiveValue<CameraState>(initial)
{
    public CameraStateReactiveProperty()
        : this(CameraState.None) { }
}

public static class CameraStateUtilities
{
    public static readonly IReadOnlyDictionary<CameraState, string> IDStringTable =
        NameTable.Of<CameraState>();

    public static string AsString(this CameraState state) => IDStringTable[state];
}
