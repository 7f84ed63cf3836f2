using Tav.Base;
using Tav.Base.AppGroup;

namespace Tav.CrossPromotion3;

/// <summary>Knows which apps the device has.</summary>
public interface IPlatformHelper
{
    List<string> QueryBundleIDsNotOnDevice(string[] bundleIds);
}

/// <summary>Asks the phone about each app.</summary>
public sealed class CP3AndroidPlatformHelper(IAppStore store) : IPlatformHelper
{
    public List<string> QueryBundleIDsNotOnDevice(string[] bundleIds) =>
        [.. bundleIds.Where(bundleId => !store.IsAppInstalled(bundleId))];
}

/// <summary>Goes by the list that the makers' programs keep for each other.</summary>
public sealed class CP3GenericPlatformHelper : IPlatformHelper
{
    public List<string> QueryBundleIDsNotOnDevice(string[] bundleIds) =>
        [.. bundleIds.Except(TavBaseAppGroupManager.Instance.GetInstalledAppsList())];
}
