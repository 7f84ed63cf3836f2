/*
 * Lists the versions of the platform, the engine, the framework and each enabled module, and shows
 * them in a popup. Initialize sets the title and makes each button below the popup close it. Show
 * builds the text anew from the runtime data at each call, so it reflects what is known at that
 * moment. The indicator is independent of this and changes when the owner reports the backend's
 * answer.
 */
using System.Text;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;

namespace Tav.MyCenter.SubServices.About.UI;

/// <summary>For developers and support: the versions of the framework and of each module, with its content's.</summary>
public sealed class AboutUsVersionInfoPopup : Behaviour
{
    [Persistent]
    public Text Title { get; set; } = null!;

    [Persistent]
    public Text Content { get; set; } = null!;

    /// <summary>Tells by its colour whether the backend has answered in this run.</summary>
    [Persistent]
    public Image Indicator { get; set; } = null!;

    [Persistent]
    public Color BackendDataReceivedColor { get; set; }

    /// <summary>"MC" for "TavMyCenter", "Ana" for "TavAnalytics".</summary>
    public static string GetModuleIdentifier(string moduleName)
    {
        // Only a leading "Tav" in exactly this case is cut off; other names are used whole.
        var rest = moduleName.StartsWith("Tav", StringComparison.Ordinal)
            ? moduleName[3..]
            : moduleName;
        var initials = string.Concat(
            rest.Where(letter => char.IsUpper(letter) || char.IsDigit(letter))
        );
        // Fewer than two initials fall back to the first letters. "TavAnalytics" leaves
        // "Analytics" with the single initial "A", so the result is "Ana", while "TavWeb3" gives
        // "W3". Min keeps the range valid for a rest shorter than three characters.
        return initials.Length > 1 ? initials : rest[..Math.Min(3, rest.Length)];
    }

    public void Initialize()
    {
        Title.Content = World.Options.Version;
        foreach (var button in SceneObject.GetAllInChildren<Button>(includeInactive: true))
            button.Clicked.Subscribe(_ => SceneObject.SetActive(false));
    }

    public void SetIndicatorToBackendDataReceivedColor() =>
        Indicator.Color = BackendDataReceivedColor;

    public void Show()
    {
        var data = TavBase.Instance.RuntimeCoreData;
        var text = new StringBuilder()
            .Append($"Platform - {data.buildInformationData.platform}  |  ")
            .Append($"UV - {data.buildInformationData.engineVersion}  |  ")
            .Append($"RM - {(data.gameInformationData.reviewMode ? 'T' : 'F')}  |  ")
            .Append($"Base - {data.baseInformationData.version}\n\n");
        // In landscape the content's version follows the module's on the same line after a bar; in
        // portrait it gets a line of its own. A blank version is shown as dashes.
        foreach (var module in data.GetModuleInformationData().Where(module => module.enabled))
            text.Append($"{GetModuleIdentifier(module.ModuleKey)} - {module.version}")
                .Append(
                    TavBaseOrientationController.IsLandscape
                        ? " <size=45><color=#A2A2A2>| "
                        : "\n<size=45><color=#A2A2A2>"
                )
                .Append($"{module.cmsDataVersion.IfBlank("-----")}</color></size>\n\n");
        Content.Content = text.ToString();
        SceneObject.SetActive(true);
    }
}
