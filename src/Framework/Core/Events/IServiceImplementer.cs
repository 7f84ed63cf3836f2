namespace Tav.Base;

/// <summary>A service with a card in the parents' center.</summary>
public interface IServiceImplementer
{
    string ServiceName { get; }

    /// <summary>Lower ones come first.</summary>
    int ServiceOrder { get; }
}
