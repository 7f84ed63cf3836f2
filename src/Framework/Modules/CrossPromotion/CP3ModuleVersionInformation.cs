/*
 * Links the module's configuration section to the change log from which TavModuleVersionChecker
 * reads its version, and keeps an API version separate from that.
 */
using Tav.Base;
using Tav.Base.Data;

namespace Tav.CrossPromotion3;

public sealed class CP3ModuleVersionInformation : IModuleVersionInformation
{
    public Type TargetModuleInformationType => typeof(CrossPromotion3InformationData);

    public string ChangelogPath => "Assets/TavCrossPromotion3/changelog.txt";
}

public static class CP3ModuleAPIVersion
{
    public const string APIVersion = "1";
}
