/*
 * Builds three popups for the test mode, each saying that the app is about to quit, and hands them
 * to TavGenericPopupManager. Nothing here quits the app or stores a tier: that is left to the
 * caller's onClose, which the popup manager is given along with the texts. Two popups announce a
 * choice already made; the third passes the tester's choice back through its callback.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.GenericPopup;

namespace Tav.Base;

/// <summary>What a tester is told before the game quits for a new tier or region.</summary>
internal static class TavBaseTestModePopups
{
    private const string ThumbsUp = "\n\n d=====(￣▽￣*)b";

    private static readonly string[] Emoticons =
    [
        "(╯°□°）╯︵ ┻━┻",
        "ლ(ಠ_ಠლ)",
        "ლ(╥﹏╥ლ)",
        "(╬ Ò ‸ Ó)",
        "щ(ºДºщ)",
        "( ؕؔʘ̥̥̥̥ ه ؔؕʘ̥̥̥̥ )?",
        "ヽ༼ ಠ益ಠ ༽ﾉ",
        "(ノಠ益ಠ)ノ",
    ];

    public static void AnnounceTier(TavBaseTestModeTierType tier, Action onClose) =>
        TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration(
                $"This app is going to quit now. The next time you open it, Test Mode is going to be set to the {tier} tier.\n\n"
                    + Emoticons[World.Current.Looks.Next(Emoticons.Length)],
                "Oh ok!"
            ),
            onClose
        );

    public static void AnnounceOwnRegion(TavBaseTestModeTierType tier, Action onClose) =>
        TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration(
                $"This app is going to quit now and your location will be used to determine your region on the next launch in the <color=yellow>{tier}</color> environment. "
                    + ThumbsUp,
                "OK"
            ),
            onClose
        );

    /// <summary>
    /// The popup answers with one bool, and true belongs to the first button text, as in the update
    /// popup. Preview must therefore stay first, or the label and the tier handed to onClose no
    /// longer agree.
    /// </summary>
    public static void AskForTier(
        TavBaseTestModeForcedRegion region,
        Action<TavBaseTestModeTierType> onClose
    ) =>
        TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration(
                $"This app is going to quit now. Please select which environment you'd like to use with the region <color=orange>{region}</color>. "
                    + ThumbsUp,
                "Preview",
                "Staging"
            ),
            isRight =>
                onClose(isRight ? TavBaseTestModeTierType.Preview : TavBaseTestModeTierType.Staging)
        );
}
