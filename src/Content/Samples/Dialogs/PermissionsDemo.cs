using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Tav.Base;
using static Tav.Base.TavPermissionHandler;

namespace Saucepan.Content.Samples;

/// <summary>Asks about permissions and for them. Photos need the right to write files, whatever their access level.</summary>
internal static class PermissionsDemo
{
    public static void AddTo(SceneObject card, Action<string> tell) =>
        TavBase.Instance.OnUtilitiesAndModulesInitialized += () =>
            AddButtons(card, Instance!, tell);

    private static void AddButtons(
        SceneObject card,
        TavPermissionHandler handler,
        Action<string> tell
    )
    {
        handler.OnPermissionRequestAuthorized += type =>
            tell($"Permission----> {type} Result: OnAuthorized");
        handler.OnPermissionRequestDenied += type =>
            tell($"Permission----> {type} Result: OnDenied");
        DialogsSample.AddButtons(
            card,
            ButtonColor.Plum,
            60,
            [
                .. Row("camera", "Camera", new TavPermissionRequestCameraData()),
                .. Row("mic", "Microphone", new TavPermissionRequestMicrophoneData()),
                .. Row(
                    "photos",
                    TavPermissionType.AndroidWriteExternalStorage,
                    new TavPermissionRequestWriteExternalStorageDataAndroid()
                ),
                (
                    "Rationale",
                    () =>
                        handler.RequestPermission(
                            new TavPermissionRequestCameraData(show: ShowRationaleType.Always)
                        )
                ),
                (
                    "Redirect",
                    () =>
                        handler.ShowSettingsPopup(
                            TavPermissionType.Camera,
                            null,
                            nativePopup: false
                        )
                ),
                ("Settings", handler.ShowAppSettings),
            ]
        );

        (string, Action)[] Row(string label, string name, TavPermissionRequestData request) =>
            [
                (
                    $"Has {label}",
                    () =>
                        tell(
                            $"Has Permission {name} ----> {handler.HasPermission(request.permissionData)}"
                        )
                ),
                (
                    $"Can {label}",
                    () =>
                        tell(
                            $"Can Request {name} Permission ----> {handler.CanRequestPermission(request.permissionData)}"
                        )
                ),
                ($"Ask {label}", () => handler.RequestPermission(request)),
            ];
    }
}
