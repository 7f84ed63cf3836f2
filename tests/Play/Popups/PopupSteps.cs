using Tav.Base.GenericPopup.Core;

namespace Saucepan.Play.Popups;

public static class PopupSteps
{
    /// <summary>Null while none shows.</summary>
    public static TavGenericPopupUI? Popup(this PlayedGame play) =>
        play.Child.TryFind("Popup")?.Get<TavGenericPopupUI>();

    /// <summary>Until a popup has opened; gives its message.</summary>
    public static string WaitForPopup(this PlayedGame play)
    {
        play.Child.WaitUntil(() => play.Popup() != null, "a popup", 60);
        play.Child.Wait(0.4);
        return play.Popup()!.Message.text;
    }

    /// <summary>Taps the green right button, or else the left one, once a popup has opened.</summary>
    public static void AnswerPopup(this PlayedGame play, bool right = true)
    {
        play.WaitForPopup();
        play.Child.Tap(right ? "Popup/Card/Buttons/Right" : "Popup/Card/Buttons/Left");
    }

    /// <summary>Taps the first link of that name in a text.</summary>
    public static void TapLink(this PlayedGame play, string text, string name)
    {
        var label = play.Find(text).Get<Tav.Base.UIClickableText>()!;
        var middle = label.GetLinks().First(link => link.Target == name).Boxes[0].Center;
        var place = label.Transform.TransformPoint(new(middle.X, middle.Y, 0));
        play.Child.Tap(new Vector2(place.X, place.Y));
    }
}
