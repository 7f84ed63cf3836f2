using Tav.Base;

namespace Saucepan.Framework.Tests.Services;

public sealed class PhoneServiceTests
{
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
        helper.RequestPermission(new TavPermissionNotificationDataIOS());
        helper.RequestPermission(new TavPermissionCameraData());
        var (name, receiver) = Assert.Single(plugin.Requests);
        Assert.Equal("android.permission.CAMERA", name);

        var thread = new Thread(() => receiver.OnRequestPermissionResult(result));
        thread.Start();
        thread.Join();
        receiver.OnRequestPermissionResult("Authorized");
        Assert.Empty(seen);
        game.Tick();
        Assert.Equal(expected, seen);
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
        relay.RegisterUserForPushNotifications("early", (_, _) => seen.Add("too early"));
        relay.Initialize();
        relay.Initialize();
        relay.RegisterUserForPushNotifications(
            "pim",
            (isDone, code) => seen.Add($"{isDone} {code}")
        );
        relay.UnregisterUserForPushNotifications("pim", (_, _) => { });
        Assert.Equal(["received hello pim", "True 7", "opened bye pim"], seen);
    }

    private sealed class FakePlugin : IAndroidPermissionPlugin
    {
        public List<(string Name, TavPermissionCallBackAndroid Receiver)> Requests { get; } = [];

        public void ShowAppSettings() { }

        public bool HasPermission(string fullName) => false;

        public bool CanRequestPermission(string fullName) => true;

        public void RequestPermission(string fullName, TavPermissionCallBackAndroid receiver) =>
            Requests.Add((fullName, receiver));
    }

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
