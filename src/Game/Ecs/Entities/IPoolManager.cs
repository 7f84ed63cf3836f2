namespace Orrin;

/// <summary>The pools by name. "default" is always there, and the game's entities live in it.</summary>
public interface IPoolManager
{
    IEnumerable<IPool> Pools { get; }

    IIdentityGenerator IdentityGenerator { get; }

    IPool CreatePool(string name);

    /// <summary>No name means "default"; an unknown one is a fault of the caller.</summary>
    IPool GetPool(string? name = null);

    /// <summary>The pool goes; its entities stay as they are.</summary>
    void RemovePool(string name);
}
