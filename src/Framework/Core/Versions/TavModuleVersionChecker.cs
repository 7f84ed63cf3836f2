/*
 * Maps each module's configuration section to the version at the top of its change log.
 * GatherModulesVersions must run before GetModuleVersion, which otherwise finds an empty map.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Base.Data;

/// <summary>Takes the modules' versions from their change logs, for tools.</summary>
public static class TavModuleVersionChecker
{
    private const string ChangelogVersionIndicator = "v ";

    private static readonly PerWorld<Dictionary<Type, string>> modulesVersionDictionary = new(() =>
        []
    );

    /// <summary>
    /// Builds a new map and replaces the old one whole. Two modules that name the same section make
    /// ToDictionary throw, and the old map stays.
    /// </summary>
    public static void GatherModulesVersions() =>
        modulesVersionDictionary.Value = TavBaseReflectionHelper
            .CreateInstance<IModuleVersionInformation>()
            .ToDictionary(
                module => module.TargetModuleInformationType,
                module => GetVersionFromChangelog(module.ChangelogPath)
            );

    /// <summary>Empty when nothing was gathered for that section of the configuration.</summary>
    public static string GetModuleVersion(Type section) =>
        modulesVersionDictionary.Value.GetValueOrDefault(section, "");

    /// <summary>
    /// The first line starting with the indicator wins, so the newest entry must stand on top: "v
    /// 1.4.0" gives "1.4.0". A missing file or no such line gives an empty text.
    /// </summary>
    public static string GetVersionFromChangelog(string path) =>
        File.Exists(path)
            ? File.ReadLines(path)
                .FirstOrDefault(line =>
                    line.StartsWith(ChangelogVersionIndicator, StringComparison.Ordinal)
                )
                ?.Replace(ChangelogVersionIndicator, "")
                ?? ""
            : "";
}
