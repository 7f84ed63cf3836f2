/*
 * Ties the module to its information type and changelog path, and holds the API version as text.
 */
using Tav.Base;
using Tav.Base.Data;

namespace Tav.MyCenter;

public sealed class TavMyCenterModuleVersion : IModuleVersionInformation
{
    public Type TargetModuleInformationType => typeof(MyCenterInformationData);

    public string ChangelogPath => "Assets/TavMyCenter/changelog.txt";
}

public static class TavMyCenterAPIVersion
{
    public const string APIVersion = "2";
}
