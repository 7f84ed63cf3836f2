/*
 * Observable holders for a scene object or a transform that may be null; made without an argument,
 * each starts out with null.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Foundation.Values;

public sealed class SceneObjectReactiveProperty(SceneObject? initial)
    : ReactiveValue<SceneObject?>(initial)
{
    public SceneObjectReactiveProperty()
        : this(null) { }
}

public sealed class TransformReactiveProperty(Transform? initial)
    : ReactiveValue<Transform?>(initial)
{
    public TransformReactiveProperty()
        : this(null) { }
}
