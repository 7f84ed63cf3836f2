namespace Tav.Base;

/// <summary>The updater's block of the backend's answer.</summary>
public sealed class TavUpdaterData
{
    public AlertData? core { get; set; }

    /// <summary>Only handed to the game.</summary>
    public AlertData? gameCustomisable { get; set; }

    public string cmsDataVersion { get; set; } = "";

    public sealed class AlertData
    {
        public string title { get; set; } = "";

        public string message { get; set; } = "";

        public string buttonOkay { get; set; } = "";

        public string buttonCancel { get; set; } = "";

        public bool hasTwoButtons { get; set; }

        /// <summary>The program ends after either button.</summary>
        public bool isRequired { get; set; }

        public string appStoreUrl { get; set; } = "";

        public AlertData Copy() => (AlertData)MemberwiseClone();
    }
}
