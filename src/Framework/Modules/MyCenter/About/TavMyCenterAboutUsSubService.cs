namespace Tav.MyCenter.SubServices.About;

/// <summary>The page about the game and its makers. It has no card to offer.</summary>
public sealed class TavMyCenterAboutUsSubService : ITavMyCenterSubService
{
    public bool IsShowing => false;

    public void Launch() { }

    public void ApplyBackendData(TavMyCenterAboutData aboutData) { }
}
