using Tav.Base;

/// <summary>Tells once about another game of the makers, in builds that carry such a popup.</summary>
public static class LinkPopOut
{
    public static void TryToPopOut() =>
        TavLogger.Log(nameof(LinkPopOut), "This build has no other game to show.");
}
