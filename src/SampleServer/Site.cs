namespace Saucepan.SampleServer;

public enum Region
{
    CN,
    US,
}

public enum Tier
{
    Production,
    Preview,
    Staging,
}

/// <summary>One region's host for one tier. Here each is a port of its own.</summary>
public sealed record Site(Region Region, Tier Tier)
{
    public static IEnumerable<Site> All =>
        from region in Enum.GetValues<Region>()
        from tier in Enum.GetValues<Tier>()
        select new Site(region, tier);

    /// <summary>Like "US" or "US.Preview". In the files, {{Name}} stands for the site's address.</summary>
    public string Name => Tier == Tier.Production ? $"{Region}" : $"{Region}.{Tier}";
}

public sealed record SeenRequest(Site Site, string Method, string PathAndQuery)
{
    public override string ToString() => $"{Site.Region} {Site.Tier, -10} {Method} {PathAndQuery}";
}
