/*
 * TryToPopOut creates and shows the poster; ShowSequence then pops in the window and, five seconds
 * later, its two buttons. A tap on the link goes through the parents' gate, whose callback opens
 * the store if the gate was passed. Close shrinks the window and calls TryClose when the tween
 * ends. The instance slot prevents a second poster while one exists, and OnDestroy empties it.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.ParentsLock;
using Tav.Base.Utilities;
using Tav.Plazo.Core;

/// <summary>The poster of the makers' sibling app. It shows once per installation, and only where its store is known.</summary>
public sealed class LinkPopOut : ModalScreen
{
    public const string ResourceLocation = "LinkToVastoPlazoPopOut";
    public const string HasShownKey = "HasShownPlazoPopup";

    private const string AccessPoint = "PlazoLinker";
    private const double WindowSeconds = 0.5;
    private const double SecondsUntilClosable = 5;
    private const double ButtonSeconds = 0.3;

    private static readonly PerWorld<LinkPopOut?> instance = new();

    private readonly TweenCache tweenCache = new();
    private bool canClose;

    /// <summary>The window, which pops in and out. Its own button is the link.</summary>
    [Persistent]
    public Button Image { get; set; } = null!;

    [Persistent]
    public Button PlayButton { get; set; } = null!;

    [Persistent]
    public Button CloseButton { get; set; } = null!;

    public static void TryToPopOut()
    {
        var settings = World.Current.Settings;
        if (
            settings.Has(HasShownKey)
            || instance.Value != null
            || string.IsNullOrWhiteSpace(GetStoreURL())
        )
            return;
        instance.Value = PersistentObject.From(ResourceLocation).Get<LinkPopOut>()!;
        instance.Value.Show();
        // Set after Show, so an exception while the poster is being made leaves the key unset and
        // a later call can try again.
        settings.Set(HasShownKey, 1);
    }

    /// <summary>
    /// Without a current phone the comparison with iOS is false, and the general address is
    /// returned.
    /// </summary>
    public static string GetStoreURL()
    {
        var settings = TavBase.Instance.RuntimeCoreData.baseInformationData;
        return Phone.Current?.System == PhoneSystem.IOS
            ? settings.siblingAppStoreURLiOS
            : settings.siblingAppStoreURL;
    }

    public void Show() => StartRoutine(ShowSequence());

    public void OnTap()
    {
        // The controller makes a new panel for a request even if one is open, so a second tap
        // would otherwise stack another gate.
        if (TavParentsLockManager.IsActiveAndVisible)
            return;
        // With the kill switch on, OpenStore runs inside this call, before Close. During the first
        // five seconds Close does nothing, so an early tap on the window leaves the poster open.
        TavParentsLockManager.Show(OpenStore, AccessPoint);
        Close();
    }

    /// <summary>Does nothing during the first seconds.</summary>
    public void Close()
    {
        if (canClose)
            tweenCache.Add(
                Image
                    .Transform.ScaleTo(Vector3.Zero, WindowSeconds)
                    .Eased(Ease.InBack)
                    .OnComplete(() => TryClose())
            );
    }

    protected override void OnEscape() => Close();

    protected override void OnStartUp()
    {
        Image.Clicked.Subscribe(_ => OnTap());
        PlayButton.Clicked.Subscribe(_ => OnTap());
        CloseButton.Clicked.Subscribe(_ => Close());
    }

    protected override void OnDestroy()
    {
        instance.Value = null;
        // Ends running tweens without completing them, so that none goes on scaling a button of a
        // destroyed poster.
        tweenCache.KillAll(complete: false);
    }

    /// <summary>
    /// Static, because the gate's answer can come after the poster has gone: it needs nothing from
    /// the instance.
    /// </summary>
    private static void OpenStore(bool passed)
    {
        if (passed)
            World.Current.Opener.Open(GetStoreURL());
    }

    private IEnumerator ShowSequence()
    {
        PopIn(Image, WindowSeconds);
        yield return Wait.ForSeconds(SecondsUntilClosable);
        // Set before the buttons pop in, so that the close button works from its first frame.
        canClose = true;
        PopIn(PlayButton, ButtonSeconds);
        PopIn(CloseButton, ButtonSeconds);
    }

    private void PopIn(Button element, double seconds)
    {
        element.SceneObject.SetActive(true);
        // Zero is the starting point of the tween to full size; OutBack overshoots a little before
        // it settles.
        element.Transform.LocalScale = Vector3.Zero;
        tweenCache.Add(element.Transform.ScaleTo(Vector3.One, seconds).Eased(Ease.OutBack));
    }
}
