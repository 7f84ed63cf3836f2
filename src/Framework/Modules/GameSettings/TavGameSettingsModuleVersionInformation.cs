/*
 * Ties the settings module's changelog to the type of its information data.
 */
using Tav.Base;
using Tav.Base.Data;

namespace Tav.GameSettings;

public sealed class TavGameSettingsModuleVersionInformation : IModuleVersionInformation
{
    public Type TargetModuleInformationType => typeof(GameSettingsInformationData);

    public string ChangelogPath => "Assets/TavGameSettings/changelog.txt";
}
