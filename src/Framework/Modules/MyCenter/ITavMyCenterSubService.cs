namespace Tav.MyCenter.SubServices;

/// <summary>A service that the center brings along itself.</summary>
public interface ITavMyCenterSubService
{
    /// <summary>Its own screen is open.</summary>
    bool IsShowing { get; }
}
