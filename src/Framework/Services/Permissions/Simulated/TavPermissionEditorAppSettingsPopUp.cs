using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Utilities;
using static Tav.Base.TavPermissionHelperEditor;

namespace Tav.Base;

/// <summary>Stands in for the program's page in a device's settings: a check mark for each permission.</summary>
public sealed class TavPermissionEditorAppSettingsPopUp : ModalScreen
{
    public const string CheckMark = "Check";

    /// <summary>Each is named after its permission, and has a child <see cref="CheckMark"/>.</summary>
    [Persistent]
    public List<Button> Rows { get; set; } = [];

    [Persistent]
    public Button CloseButton { get; set; } = null!;

    internal static void Show()
    {
        var popup = PersistentObject
            .From(nameof(TavPermissionEditorAppSettingsPopUp))
            .Get<TavPermissionEditorAppSettingsPopUp>()!;
        popup.CloseButton.Clicked.Subscribe(_ => popup.TryClose());
        popup.Rows.ForEach(SetUp);
    }

    protected override void OnEscape() => TryClose();

    private static void SetUp(Button row)
    {
        var (type, mark) = (row.SceneObject.Name, row.SceneObject.Find(CheckMark)!);
        mark.SetActive(IsGranted(type));
        row.Clicked.Subscribe(_ =>
        {
            Store(type, !IsGranted(type));
            mark.SetActive(IsGranted(type));
        });
    }
}
