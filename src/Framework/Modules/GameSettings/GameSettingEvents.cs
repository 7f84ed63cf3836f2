using Tav.Base.EventAggregator;

namespace Tav.Base.GameSettings;

/// <summary>Silences sound or music for a while, whatever the parents have chosen.</summary>
public sealed class OnGameSettingShouldDisable : TavBaseEventBase<TavGameSettingsProxySetting>;

/// <summary>Brings the parents' choice back.</summary>
public sealed class OnGameSettingShouldEnable : TavBaseEventBase<TavGameSettingsProxySetting>;
