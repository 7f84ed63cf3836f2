using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Foundation;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>The game is heard from where it is seen: the listener goes wherever the main camera is.</summary>
public sealed class AudioListenerSystem : SystemBehaviour
{
    private Group Cameras = null!;
    private Group AudioListeners = null!;

    /// <summary>The one that came last.</summary>
    public Camera? MainCamera { get; private set; }

    protected override void OnInitialize()
    {
        Cameras = CreateGroup(
            [typeof(Camera)],
            static entity =>
                Observable.Return(
                    entity.Require<Camera>().SceneObject.Tag == StaticVariables.MainCamera
                )
        );
        AudioListeners = CreateGroup(typeof(AudioListener), typeof(ViewComponent));
    }

    protected override void OnEnable()
    {
        ForEach(Cameras, camera => MainCamera = camera.GetComponent<Camera>());
        ForEach(AudioListeners, StayAtCamera);
    }

    private void StayAtCamera(IEntity listener)
    {
        var view = listener.Require<ViewComponent>();
        var ears = view.Transforms[0];
        Observable
            .EveryUpdate()
            .Subscribe(_ =>
            {
                if (!MainCamera.IsAlive())
                    return;
                ears.Position = MainCamera.Transform.Position;
                ears.Rotation = MainCamera.Transform.Rotation;
            })
            .AddTo(Disposer, view);
    }
}
