using System.Collections;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Objects;

/// <summary>The base of what the game adds to objects: rules and data rather than engine parts.</summary>
public abstract class Behaviour : Component
{
    /// <summary>
    /// Starts work that spreads over ticks; it ends with the object's deactivation. Its first step runs inside this
    /// call. See <see cref="Routine"/> for what it may yield.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => World.Routines.Start(steps, this);

    /// <summary>The program is about to end: from now on teardown does nothing.</summary>
    protected internal virtual void OnQuit() { }
}
