namespace Tav.MyCenter.SubServices.Support;

/// <summary>The way to the help desk. It has no card to offer.</summary>
public sealed class TavMyCenterSupportSubService : ITavMyCenterSubService
{
    public bool IsShowing => false;

    public void Launch() { }

    public void ApplyBackendData(TavMyCenterSupportData supportData) { }
}
