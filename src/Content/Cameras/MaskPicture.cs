using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.Scenes;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cameras;

/// <summary>
/// What the camera's mask shows during a jump from room to room: a covered dish that hops to the table, or else the
/// pan of the loading cover, which may take over from it.
/// </summary>
internal sealed class MaskPicture : SystemBehaviour, ILateUpdated
{
    private const float PixelsPerSecond = 200;
    private const float HopsPerSecond = 2.4f;

    private CameraComponent camera = null!;
    private Image mask = null!;
    private CanvasGroup picture = null!;
    private SceneObject pan = null!;
    private RectTransform dish = null!;
    private double shownAt;

    [Inject]
    public SceneLoadingSystem Loading { get; set; } = null!;

    public static void AddTo(Image mask, CameraComponent camera)
    {
        var picture = Controls.Element(mask.SceneObject, "MaskPicture", RectTransform.Filling());
        picture.SetActive(false);
        Controls.Picture(picture, "Wall", "backdrop", RectTransform.Filling());
        var dish = new RectTransform(Anchors.Middle, Vector2.Zero, new(440, 300));
        Controls.Picture(picture, "CoveredDish", "covered-dish", dish);
        mask.SceneObject.Add(
            new MaskPicture
            {
                camera = camera,
                mask = mask,
                picture = picture.Add(new CanvasGroup { BlocksRaycasts = false }),
                pan = LoadingCover.MakeSimmeringPan(picture),
                dish = dish,
            }
        );
    }

    public void OnLateUpdate()
    {
        picture.Alpha = mask.Color.A;
        var isShown = picture.Alpha > 0;
        if (isShown && !picture.SceneObject.ActiveSelf)
            Choose();
        picture.SceneObject.SetActive(isShown);
        if (dish.SceneObject.ActiveInHierarchy)
            Hop((float)(World.Clock.Seconds - shownAt));
    }

    /// <summary>
    /// The loading cover fades in from where it stands. Over the same pan it is there at once: half of it would turn the
    /// pan pale, and let the kitchen through when the mask goes.
    /// </summary>
    protected override void OnEnable() =>
        Loading
            .FadingState.Where(state =>
                state == FadeState.FadingOut && pan.ActiveInHierarchy && picture.Alpha >= 1
            )
            .Subscribe(_ => Loading.CanvasRoot.Alpha = 1)
            .AddTo(Disposer);

    private void Choose()
    {
        var isServed = camera.CameraTarget.Value?.Type == CameraTargetTag.Feeding;
        dish.SceneObject.SetActive(isServed);
        pan.SetActive(!isServed);
        shownAt = World.Clock.Seconds;
    }

    /// <summary>To the left, where the dining room is.</summary>
    private void Hop(float time)
    {
        var step = float.SinPi(HopsPerSecond * time);
        dish.AnchoredPosition = new(
            PixelsPerSecond * (CameraTargets.FadeSeconds / 2 - time),
            36 * MathF.Abs(step)
        );
        dish.Transform.LocalEulerAngles = new(0, 0, 5 * step);
    }
}
