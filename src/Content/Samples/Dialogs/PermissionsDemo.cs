/*
 * Offers buttons that ask the framework's permission handler whether a right is held, whether it
 * can be requested, and for the right itself. The first two answers are written to the status at
 * once. The outcome of a request comes later through the handler's events, to which the behaviour
 * listens from OnStart to OnDestroy.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using static Tav.Base.TavPermissionHandler;

namespace Saucepan.Content.Samples;

/// <summary>
/// Asks about permissions and for them. Adding photos and opening the whole album both need the right to write files.
/// Notices are known only on iOS; elsewhere asking for them does nothing.
/// </summary>
internal sealed class PermissionsDemo : Behaviour
{
    /// <summary>
    /// The text that the whole dialogs screen shares. It is read when a button is tapped or an
    /// event arrives, so it must be set by then.
    /// </summary>
    [Persistent]
    public Text Status { get; set; } = null!;

    /// <summary>
    /// Looked up at each use and expected to exist by the time a button is tapped; OnStart and
    /// OnDestroy check Instance themselves instead.
    /// </summary>
    private static TavPermissionHandler Handler => Instance!;

    /// <summary>
    /// Five rows of three and three single buttons make 18, that is six lines in a grid of three.
    /// At a height of 42 and gaps of 1 they take 6 * 42 + 5 = 257 units.
    /// </summary>
    public void AddButtons() =>
        DialogsSample.AddButtons(
            SceneObject,
            ButtonColor.Plum,
            42,
            [
                .. Row("camera", "Camera", () => new TavPermissionRequestCameraData()),
                .. Row("mic", "Microphone", () => new TavPermissionRequestMicrophoneData()),
                .. PhotoRow("photos"),
                .. PhotoRow("album"),
                .. Row(
                    "notices",
                    TavPermissionType.IOSNotification,
                    () => new TavPermissionRequestNotificationDataIOS()
                ),
                (
                    "Rationale",
                    () =>
                        Handler.RequestPermission(
                            new TavPermissionRequestCameraData(show: ShowRationaleType.Always)
                        )
                ),
                (
                    "Redirect",
                    () =>
                        Handler.ShowSettingsPopup(
                            TavPermissionType.Camera,
                            null,
                            nativePopup: false
                        )
                ),
                ("Settings", () => Handler.ShowAppSettings()),
            ]
        );

    protected override void OnStart()
    {
        // Without a handler there is nothing to listen to, and the outcome of requests goes
        // unreported.
        if (Instance is not { } handler)
            return;
        handler.OnPermissionRequestAuthorized += TellAuthorized;
        handler.OnPermissionRequestDenied += TellDenied;
    }

    protected override void OnDestroy()
    {
        if (Instance is not { } handler)
            return;
        // The handler can outlive this card. Left subscribed, it would keep the behaviour alive
        // and write to the status of a closed screen.
        handler.OnPermissionRequestAuthorized -= TellAuthorized;
        handler.OnPermissionRequestDenied -= TellDenied;
    }

    private void TellAuthorized(string type) =>
        Status.Content = $"Permission----> {type} Result: OnAuthorized";

    private void TellDenied(string type) =>
        Status.Content = $"Permission----> {type} Result: OnDenied";

    /// <summary>
    /// Both labels stand for the same permission, so "Has photos" and "Has album" give the same
    /// answer.
    /// </summary>
    private (string, Action)[] PhotoRow(string label) =>
        Row(
            label,
            TavPermissionType.AndroidWriteExternalStorage,
            () => new TavPermissionRequestWriteExternalStorageDataAndroid()
        );

    /// <summary>
    /// Makes the "Has", "Can" and "Ask" buttons for one permission. The request is made anew at
    /// each tap; the first two read only its permissionData, the last hands it over whole. The name
    /// appears just in the messages, so it has to be kept in step with the request by hand.
    /// </summary>
    private (string, Action)[] Row(
        string label,
        string name,
        Func<TavPermissionRequestData> request
    ) =>
        [
            (
                $"Has {label}",
                () =>
                    Status.Content =
                        $"Has Permission {name} ----> {Handler.HasPermission(request().permissionData)}"
            ),
            (
                $"Can {label}",
                () =>
                    Status.Content =
                        $"Can Request {name} Permission ----> {Handler.CanRequestPermission(request().permissionData)}"
            ),
            ($"Ask {label}", () => Handler.RequestPermission(request())),
        ];
}
