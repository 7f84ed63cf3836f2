/*
 * Checks the services that differ from phone to phone: permissions, installed apps, the store page
 * and push messages. Fakes stand on the phone's side and note what reaches them or answer at once.
 * The permission test hands its answer over from another thread and lets a tick pass; the other
 * tests see their results directly after the call.
 */
using Tav.Base;
using Tav.CrossPromotion3;
using Tav.MyCenter.RuntimeUtils.PhotoSaving;
using Tav.MyCenter.SubServices.About;

namespace Saucepan.Framework.Tests.Services;

public sealed class PhoneServiceTests
{
    /// <summary>
    /// The first answer uses up the request, whatever it says. "NotDetermined" and "0" raise no
    /// event, and the "Authorized" that follows is ignored in these rows too.
    /// </summary>
    [Theory]
    [InlineData("Authorized", "yes CAMERA")]
    [InlineData("Denied", "no CAMERA")]
    [InlineData("NotDetermined", "")]
    [InlineData("0", "")]
    public void An_Android_phone_s_answer_is_handed_on_once_in_the_next_tick(
        string result,
        string expected
    )
    {
        using var game = new FrameworkGame();
        var plugin = new FakePlugin();
        var helper = new TavPermissionHelperAndroid(plugin);
        var seen = "";
        helper.OnAuthorized += type => seen += "yes " + type;
        helper.OnDenied += type => seen += "no " + type;
        // A permission described for iOS must not reach the Android plugin, so Single finds the
        // camera request alone.
        helper.RequestPermission(new TavPermissionNotificationDataIOS());
        helper.RequestPermission(new TavPermissionCameraData());
        var (name, receiver) = Assert.Single(plugin.Requests);
        Assert.Equal("android.permission.CAMERA", name);

        // The answer comes in on a foreign thread, yet handlers may run only in the game's next
        // tick. Hence seen is still empty after both answers.
        var thread = new Thread(() => receiver.OnRequestPermissionResult(result));
        thread.Start();
        thread.Join();
        receiver.OnRequestPermissionResult("Authorized");
        Assert.Empty(seen);
        game.Tick();
        Assert.Equal(expected, seen);
    }

    /// <summary>
    /// On Android the fake store knows "installed", which is left out, and the doubled "b" stays
    /// doubled. On iOS the fake has no store: "installed" is listed as missing, and "b" appears
    /// once.
    /// </summary>
    [Theory]
    [InlineData(PhoneSystem.Android, "b a b", "WRITE_EXTERNAL_STORAGE")]
    [InlineData(PhoneSystem.IOS, "b installed a", "PhotoLibrary")]
    public void Each_system_finds_missing_apps_and_asks_to_save_photos_in_its_own_way(
        PhoneSystem system,
        string missing,
        string permission
    )
    {
        using var game = new FrameworkGame();
        new FakePhone().Install(system);
        var apps = CP3PlatformHelperManager.Instance;
        apps.Initialize();

        Assert.Equal(
            missing.Split(' '),
            apps.QueryBundleIDsNotOnDevice(["b", "installed", "a", "b"])
        );
        Assert.Equal(
            permission,
            new TavMyCenterUtils_PhotoSavingHelper().TargetPermissionData.permissionType
        );
    }

    [Theory]
    [InlineData("https://localhost/review", "shop", "shop shows https://localhost/review")]
    [InlineData("https://localhost/review", "", null)]
    [InlineData("", "shop", null)]
    public void The_store_s_app_gets_the_review_page_only_if_both_are_named(
        string url,
        string package,
        string? call
    )
    {
        using var game = new FrameworkGame();
        var phone = new FakePhone();
        phone.Install();

        AboutUsAppReviewHelper.TryOpenAppPageInStore(url, package);

        // SingleOrDefault gives null when nothing was opened and throws on more than one call, so
        // a second opening would fail the test as well.
        Assert.Equal(call, phone.Calls.SingleOrDefault());
    }

    [Fact]
    public void The_push_relay_forwards_to_and_from_its_proxy_once()
    {
        using var game = new FrameworkGame();
        TavBaseReflectionHelper.Register<EchoProxy>();
        var relay = TavBasePushNotificationsProxyManager.Instance;
        var seen = new List<string>();
        relay.OnPushNotificationReceived += (key, data) => seen.Add($"received {key} {data}");
        relay.OnPushNotificationOpened += (key, data) => seen.Add($"opened {key} {data}");
        // No proxy is connected before Initialize, so this registration is dropped and its
        // callback never runs.
        relay.RegisterUserForPushNotifications("early", (_, _) => seen.Add("too early"));
        relay.Initialize();
        // A second Initialize must not subscribe again, or each message would be seen twice.
        relay.Initialize();
        relay.RegisterUserForPushNotifications(
            "pim",
            (isDone, code) => seen.Add($"{isDone} {code}")
        );
        relay.UnregisterUserForPushNotifications("pim", (_, _) => { });
        // The received message stands before "True 7" because EchoProxy raises its event before it
        // calls back.
        Assert.Equal(["received hello pim", "True 7", "opened bye pim"], seen);
    }

    /// <summary>
    /// Has no permission but may ask for it, so that a request gets through. It keeps the receiver,
    /// and the test itself plays the phone's answer.
    /// </summary>
    private sealed class FakePlugin : IAndroidPermissionPlugin
    {
        public List<(string Name, TavPermissionCallBackAndroid Receiver)> Requests { get; } = [];

        public void ShowAppSettings() { }

        public bool HasPermission(string fullName) => false;

        public bool CanRequestPermission(string fullName) => true;

        public void RequestPermission(string fullName, TavPermissionCallBackAndroid receiver) =>
            Requests.Add((fullName, receiver));
    }

    /// <summary>
    /// Answers within the call, which lets the test do without ticks. Unregistering raises the
    /// opened event and leaves its callback uncalled.
    /// </summary>
    private sealed class EchoProxy : ITavBasePushNotificationsProxy
    {
        public event Action<string, string>? OnPushNotificationReceived;

        public event Action<string, string>? OnPushNotificationOpened;

        public void RegisterUserForPushNotifications(string userId, Action<bool, int> callback)
        {
            OnPushNotificationReceived?.Invoke("hello", userId);
            callback(true, 7);
        }

        public void UnregisterUserForPushNotifications(string userId, Action<bool, int> callback) =>
            OnPushNotificationOpened?.Invoke("bye", userId);
    }
}
