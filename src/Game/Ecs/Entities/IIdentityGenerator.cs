/*
 * Gives out ascending whole numbers. Each generator counts for itself, so two of them give the
 * same numbers.
 */
namespace Orrin;

public interface IIdentityGenerator
{
    int GenerateId();
}

/// <summary>1, 2, 3 … and after the largest number 1 again.</summary>
public sealed class SequentialIdentityGenerator : IIdentityGenerator
{
    private int _lastIdentifier;

    public int GenerateId()
    {
        // Starts over before the increment, which would otherwise overflow.
        if (_lastIdentifier == int.MaxValue)
            _lastIdentifier = 0;
        return ++_lastIdentifier;
    }
}
