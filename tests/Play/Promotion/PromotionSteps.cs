/*
 * Finds the promotion's icons and pictures in the running game and waits for them, so that the
 * tests need not know how the scene is built. The waits give up after 60, or after 2 for the gate.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Play.Parents;
using Tav.Base.Caching;
using Tav.CrossPromotion3;

namespace Saucepan.Play.Promotion;

/// <summary>What is seen of the news and the other games.</summary>
public static class PromotionSteps
{
    /// <summary>In the panel's order.</summary>
    public static List<SceneObject> GameIcons(this PlayedGame play) =>
        [.. play.World.Scenes.All<CP3PanelIcon>().Select(icon => icon.SceneObject)];

    /// <summary>How many pictures from the server are drawn in the window.</summary>
    public static int ServerPicturesShown(this PlayedGame play) =>
        play.World.Picture.Quads.Count(quad =>
            quad.Owner is Image image
            && image.Get<DownloadedImage>() != null
            && quad.ShowsIn(play.World.Screen.Window)
        );

    /// <summary>
    /// Waits for exactly this many icons that can be tapped; one too many holds it up as well.
    /// </summary>
    public static void WaitForIcons(this PlayedGame play, int count) =>
        play.Child.WaitUntil(
            () => play.GameIcons().Count(icon => icon.Get<Button>()!.Interactable) == count,
            $"{count} icons",
            60
        );

    /// <summary>
    /// While there is no tile the comparison is null == true, which is false, so the wait goes on.
    /// </summary>
    public static void WaitForTile(this PlayedGame play) =>
        play.Child.WaitUntil(
            () => play.Child.TryFind("NewsTile")?.Get<Button>()!.Interactable == true,
            "the news tile",
            60
        );

    public static void FailGate(this PlayedGame play)
    {
        play.WaitForGate();
        play.Child.Press(Engine.Pointing.Key.Escape);
        // Waits until the gate has gone, so that the next tap does not land on it.
        play.Child.WaitUntil(() => play.Gate() == null, "the gate to go", 2);
    }
}
