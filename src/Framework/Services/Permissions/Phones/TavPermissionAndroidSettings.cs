/*
 * Holds the permission flags of a build and lets a tool change them for a time. The order is
 * CacheSettings, then the setters, then WriteBackSettings, which restores the remembered values.
 * The setters change the loaded resource object itself, so they rely on Load returning the same
 * object each time.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>A resource that says which permissions a build for Android declares. The running game doesn't read it.</summary>
public sealed class TavPermissionAndroidSettings
{
    public bool skipPermissionDialog { get; set; }

    public bool camera { get; set; }

    public bool microphone { get; set; }

    public bool writeExternalStorage { get; set; }
}

/// <summary>Lets a build tool remember the flags, change them, and put them back.</summary>
public static class TavPermissionSettingsHandler
{
    private static readonly PerWorld<TavPermissionAndroidSettings> cached = new(() => new());

    private static TavPermissionAndroidSettings Stored =>
        World.Current.Resources.Load<TavPermissionAndroidSettings>(
            nameof(TavPermissionAndroidSettings)
        ) ?? throw new InvalidOperationException("This build has no permission settings");

    public static void CacheSettings() => Copy(Stored, cached.Value);

    /// <summary>
    /// Without an earlier CacheSettings this sets the flags to false, the values of a new object.
    /// </summary>
    public static void WriteBackSettings() => Copy(cached.Value, Stored);

    public static void SetSkipPermissionDialog(bool isOn) => Stored.skipPermissionDialog = isOn;

    public static void SetCamera(bool isOn) => Stored.camera = isOn;

    public static void SetMicrophone(bool isOn) => Stored.microphone = isOn;

    public static void SetWriteExternalStorage(bool isOn) => Stored.writeExternalStorage = isOn;

    /// <summary>
    /// Copies flag by flag so that the cache stays a separate object. A new flag must be added here
    /// too, or it would not be restored.
    /// </summary>
    private static void Copy(TavPermissionAndroidSettings from, TavPermissionAndroidSettings to)
    {
        to.skipPermissionDialog = from.skipPermissionDialog;
        to.camera = from.camera;
        to.microphone = from.microphone;
        to.writeExternalStorage = from.writeExternalStorage;
    }
}
