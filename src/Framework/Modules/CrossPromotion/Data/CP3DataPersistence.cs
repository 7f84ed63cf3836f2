using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.CrossPromotion3;

/// <summary>Keeps the last good block, so that the panel also fills while the backend is away.</summary>
public static class CP3DataPersistence
{
    private const string Key = "CP3DataCache";

    public static string ReadCPDataFromCache() =>
        TavBase.IsTrafficAllowed ? World.Current.Settings.GetString(Key) : "";

    public static void WriteCPDataFromBackend(string text) => World.Current.Settings.Set(Key, text);

    public static void DeleteAllCPData() => World.Current.Settings.Delete(Key);
}
