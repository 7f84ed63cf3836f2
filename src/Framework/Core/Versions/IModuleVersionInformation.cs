using Tav.Base.Data;

namespace Tav.Base
{
    /// <summary>Where a module's version is written down.</summary>
    public interface IModuleVersionInformation
    {
        /// <summary>The type of the module's section in the configuration.</summary>
        Type TargetModuleInformationType { get; }

        string ChangelogPath { get; }
    }
}

namespace Tav.Base.Core
{
    /// <summary>The framework itself.</summary>
    public sealed class TavBaseModuleVersionInformation : IModuleVersionInformation
    {
        public Type TargetModuleInformationType => typeof(BaseInformationData);

        public string ChangelogPath => "Assets/TavBase/changelog.txt";
    }
}
