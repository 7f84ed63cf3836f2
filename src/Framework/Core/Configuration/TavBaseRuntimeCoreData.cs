using Tav.Base.Data;

namespace Tav.Base;

/// <summary>
/// What this build is and which modules it has. Read from a text at the start; modules and the backend's answer change
/// the root's copy while the program runs. Every section is always there.
/// </summary>
public sealed class TavBaseRuntimeCoreData
{
    public BuildInformationData buildInformationData { get; } = new();

    public BaseInformationData baseInformationData { get; } = new();

    public BackendInformationData backendInformationData { get; } = new();

    public DeviceInformationData deviceInformationData { get; } = new();

    public GameInformationData gameInformationData { get; } = new();

    public AdvertisementInformationData advertisementInformationData { get; } = new();

    public CrossPromotion3InformationData crossPromotion3InformationData { get; } = new();

    public UpdaterInformationData updaterInformationData { get; } = new();

    public GameSettingsInformationData gameSettingsInformationData { get; } = new();

    public MyCenterInformationData myCenterInformationData { get; } = new();

    public AnalyticsInformationData analyticsInformationData { get; } = new();

    public OlaInformationData olaInformationData { get; } = new();

    public TavStarterData tavStarterData { get; } = new();

    public ParentsLockInformationData parentsLockInformationData { get; } = new();

    public CustomGameDataInformationData customGameDataInformationData { get; } = new();

    public PermissionInformationData permissionInformationData { get; } = new();

    public PushNotificationsInformationData pushNotificationsInformationData { get; } = new();

    /// <summary>The sections of the modules that can be switched on and off, always in this order.</summary>
    public List<ModuleInformationData> GetModuleInformationData() =>
        [
            advertisementInformationData,
            crossPromotion3InformationData,
            updaterInformationData,
            analyticsInformationData,
            gameSettingsInformationData,
            myCenterInformationData,
            olaInformationData,
            permissionInformationData,
            pushNotificationsInformationData,
        ];
}
