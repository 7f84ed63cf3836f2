/*
 * Builds the two-step consent popup as one object tree. Make lays a full-size background and two
 * cards on a square canvas, then hands them to a TavPrivacyPolicyPopupUI on the screen. Panel
 * builds both cards alike, so they differ only in its arguments and in what Make adds afterwards.
 * PopupScreens.Register names Make as the factory, and the buttons and the message come from
 * PopupScreens too.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.GenericPopup.Core;
using Tav.Base.LegalAgreement.PrivacyPolicy;
using static Saucepan.Content.Popups.PopupScreens;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Popups;

/// <summary>The consent that China's law asks for, in two steps, in front of a garden with lanterns.</summary>
internal static class ConsentTemplate
{
    /// <summary>
    /// Has to stay const, like Agreement: the panel texts are const interpolated strings, and C#
    /// lets those take in only constant strings.
    /// </summary>
    private const string Policy = "<a href=\"privacy\">《用户个人信息保护政策》</a>";
    private const string Agreement = "<a href=\"tos\">《用户协议》</a>";

    /// <summary>
    /// The closing quotes set the margin: their indentation is cut from each line, and a line of
    /// text indented less does not compile.
    /// </summary>
    private const string firstStepPanelText = $"""
        感谢您信任并使用Moku的产品和服务！
        使用期间，我们可能会收集、使用和共享您的部分个人信息。

        我们将通过{Policy}向您说明以下三点内容：
        1.为了完成注册验证并向您提供更好的使用体验，我们会收集一些必要的信息；
        2.我们可能会收集设备信息、位置信息等敏感信息，您有权随时拒绝或撤回授权；
        3.未经您的同意，我们不会向第三方提供或共享您的个人信息。

        请您在使用前仔细阅读并理解{Policy}和{Agreement}。
        点击“同意”即可开始使用我们的产品和服务，我们将竭尽全力保护您的个人信息。
        """;

    private const string secondStepPanelText = $"""
        请您放心，我们会严格、妥善地保护您的个人信息。
        同意{Policy}和{Agreement}后，您将获得更完整的产品和服务。
        """;

    public static SceneObject Make()
    {
        var screen = SquareCanvas("Consent", ScreenLayer.Loading);
        // Above the starter's cover, and below every popup.
        screen.Get<Canvas>()!.Order = 2;
        var background = Controls.Element(screen, "Background", RectTransform.Filling());
        Controls
            .Picture(background, "Garden", "consent-garden", RectTransform.Filling())
            .Get<Image>()!
            .Crops = true;
        var custom = Controls.Element(background, "Custom", RectTransform.Filling());

        // At 780 by 740 this card nearly fills the 800 by 800 reference of SquareCanvas, so there
        // is hardly room to enlarge it.
        var first = Panel(
            screen,
            "FirstStep",
            new(Middle, Vector2.Zero, new(780, 740)),
            "个人信息保护提示",
            firstStepPanelText,
            "不同意"
        );
        first.Message.Alignment = new(0, 0.5f);
        var second = Panel(
            screen,
            "SecondStep",
            new(Middle, new(0, -85), new(740, 440)),
            "温馨提示",
            secondStepPanelText,
            "仍不同意"
        );
        // Unlike the pictures that PopupTemplate.Entry makes, this one stays active, so it shows
        // whenever the second card does.
        PopupTemplate.HeaderPicture(
            PopupTemplate.Header(second.SceneObject),
            HeaderIcons.Moku_Smile
        );
        screen.Add(
            new TavPrivacyPolicyPopupUI
            {
                CustomBackgroundContainer = custom,
                BackgroundAnimation = background.Add<TavPrivacyPolicyPopupUIAnimation>(),
                FirstStepPanel = first,
                SecondStepPanel = second,
            }
        );
        return screen;
    }

    private static TavPrivacyPolicyPopupUIPanel Panel(
        SceneObject screen,
        string name,
        RectTransform rect,
        string title,
        string text,
        string refusal
    )
    {
        var card = Controls.Plate(screen, name, rect);
        Controls.Write(card, title, 40, new(Top, new(0, -56), new(600, 56)));
        // The margins of 160 and 122 keep the text clear of the buttons below and the title above.
        var message = Message(card, RectTransform.Filling(60, 160, 60, 122), 26);
        message.text = text;
        var (cancel, agree) = Buttons(card, refusal, "同意");
        // Both cards start hidden; which step shows is left to the popup component that receives
        // them.
        card.SetActive(false);
        return card.Add(
            new TavPrivacyPolicyPopupUIPanel
            {
                CancelButton = cancel,
                AgreeButton = agree,
                Message = message,
            }
        );
    }
}
