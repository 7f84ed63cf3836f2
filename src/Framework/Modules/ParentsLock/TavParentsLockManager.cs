namespace Tav.Base.ParentsLock;

/// <summary>The gate that only grown-ups get through.</summary>
public sealed class TavParentsLockManager
{
    public void Initialize()
    {
        TavLogger.Log(nameof(TavParentsLockManager), "Initializing!");
        TavBase.Instance.RuntimeCoreData.parentsLockInformationData.apiVersion = "1";
    }
}
