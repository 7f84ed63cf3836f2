namespace Tav.MyCenter;

/// <summary>The names under which the center asks the gate; the backend chooses a panel by them.</summary>
public static class TavMyCenterAccessPoints
{
    public const string OpenMyCenterButton = "TavMyCenterOpenMyCenterButton";
    public const string NewsPage = "TavMyCenterNewsPage";
}
