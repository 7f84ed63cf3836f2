namespace Tav.Base.Data;

/// <summary>
/// Where the backend is asked, by region and tier. Each address ends in "/?", because the query is appended as it is.
/// All are empty in the shipped game.
/// </summary>
public sealed class BackendInformationData
{
    public string CNDataUrlBaseProduction { get; set; } = "";

    public string CNDataUrlBasePreview { get; set; } = "";

    public string CNDataUrlBaseStaging { get; set; } = "";

    public string USDataUrlBaseProduction { get; set; } = "";

    public string USDataUrlBasePreview { get; set; } = "";

    public string USDataUrlBaseStaging { get; set; } = "";
}
