/*
 * Bundles an ID, a summary, facts about the device and the attachments into one report. Values is
 * the common source for ToForm, which the uploader posts, and for the report.json that TrySave
 * writes. The ID is set once at construction, so the form, the folder and the popup show the same
 * one.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Web;
using Tav.Base;
using static System.FormattableString;

namespace Tav.Diagnostics;

/// <summary>One try at telling support. It becomes either a folder or a multipart form, with the same names in both.</summary>
public sealed class TavDiagnosticsReport(
    string summary,
    IReadOnlyList<TavDiagnosticsAttachment> attachments
)
{
    private const string ProductName = "Saucepan";

    /// <summary>Where reports are posted. Blank: they are saved.</summary>
    public static string Address => TavBase.Instance.RuntimeCoreData.baseInformationData.reportURL;

    /// <summary>
    /// Also chooses between the "submit" and "save" wording in TavDiagnosticsLocalization.
    /// </summary>
    public static bool IsSent => !string.IsNullOrWhiteSpace(Address);

    /// <summary>
    /// Invariant keeps the month's name in English and the calendar Gregorian, whatever the
    /// device's culture is.
    /// </summary>
    public static string Header =>
        Invariant($"Application: {ProductName} \nDate: {Options.Calendar():yyyy MMMM dd HH:mm} \n")
        + $"Identifier: {TavBase.Instance.RuntimeCoreData.buildInformationData.bundleIdentifier} \n"
        + $"Version: {Options.Version} \n";

    /// <summary>Its last digits don't come from the world's chance, whose seed is the same for all families.</summary>
    public string Id { get; } =
        Invariant($"{Options.Calendar():yyyyMMddHHmm}{RandomNumberGenerator.GetInt32(100, 999)}");

    public string Summary => summary;

    /// <summary>Null unless it has been saved.</summary>
    public string? SavedIn { get; private set; }

    private static WorldOptions Options => World.Current.Options;

    /// <summary>
    /// Built anew at each read. A blank version counts as "0.0", so "linux-x64" would give
    /// "linux-x64.0.0". TrimStart removes the space that an empty model name would leave before the
    /// bracket.
    /// </summary>
    private Dictionary<string, string> Values =>
        new()
        {
            ["Id"] = Id,
            ["Summary"] = $"{Id} {summary}",
            ["Platform"] = RuntimeInformation.OSDescription,
            ["Platform.Version"] =
                $"{RuntimeInformation.RuntimeIdentifier}.{Options.Version.IfBlank("0.0")}",
            ["Device"] =
                $"{Options.Device.Model} ({Options.Device.Processors} processors, {Options.Device.MemoryMegabytes} MB)".TrimStart(),
            ["Category"] = "Error",
        };

    /// <summary>
    /// An attachment's name serves as both field name and file name.
    /// </summary>
    public List<FormSection> ToForm() =>
        [
            .. Values.Select(value => new FormSection(value.Key, value.Value)),
            .. attachments.Select(file => new FormSection(
                file.Name,
                file.Data,
                file.Name,
                file.DataType
            )),
        ];

    /// <summary>Under "reports" in the data folder.</summary>
    public bool TrySave()
    {
        try
        {
            var data = Options.DataFolder ?? throw new IOException("There is no data folder.");
            var folder = Path.GetFullPath(Path.Combine(data, "reports", Id));
            // Only the last part of a name is used: "logs/a.txt" is written as "a.txt" in the
            // report's folder. Names therefore have to differ in that part, and from
            // "report.json".
            foreach (var file in attachments)
                SafeFile.Write(Path.Combine(folder, Path.GetFileName(file.Name)), file.Data);
            SafeFile.Write(
                Path.Combine(folder, "report.json"),
                JsonSerializer.Serialize(Values, new JsonSerializerOptions { WriteIndented = true })
            );
            // Set after the last write, so a folder here means that the attachments and the values
            // were written.
            SavedIn = folder;
            return true;
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            // A file fault becomes false, which leads to the popup that offers a retry; other
            // exceptions pass through.
            TavDiagnosticsLogger.LogError("The report can't be saved: " + fault.Message);
            return false;
        }
    }
}
