using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Interaction.Movables;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>A ride of the camera along a curve.</summary>
[Persistent]
public sealed class CameraMovePath
{
    [Persistent]
    public string name = "";

    [Persistent]
    public bool positive;

    /// <summary>Degrees at the end of the ride.</summary>
    [Persistent]
    public int fieldOfView;

    [Persistent]
    public BezierPath curve = null!;

    [Persistent]
    public Transform startPoint = null!;

    [Persistent]
    public Transform endPoint = null!;
}

public sealed class CameraMoveStartEvent
{
    public required CameraMovePath Path { get; init; }
}

public sealed class CameraMoveCompletedEvent
{
    public required CameraMovePath Path { get; init; }
}

/// <summary>Takes something, normally a camera, along one of its authored paths.</summary>
public sealed class CameraMoveSystem : SystemBehaviour
{
    private readonly SerialDisposable pending = new();

    [Persistent]
    public Transform target = null!;

    [Persistent]
    public CameraMovePath[] paths = [];

    [Persistent]
    public List<Camera> cameras = [];

    [Inject]
    public MoveSystem MoveSystem { get; set; } = null!;

    public int selectedIndex { get; private set; }

    public void SetPath(int index) => selectedIndex = index;

    /// <summary>False, and no change, if no path has that name.</summary>
    public bool SetPathByName(string name)
    {
        var index = Array.FindIndex(paths, path => path.name == name);
        if (index >= 0)
            selectedIndex = index;
        return index >= 0;
    }

    public CameraMovePath GetPath() => paths[selectedIndex];

    public void MoveByPath(float duration, bool positive)
    {
        var path = GetPath();
        EventSystem.Publish(new CameraMoveStartEvent { Path = path });
        pending.Disposable = Observable
            .Timer(TimeSpan.FromSeconds(duration))
            .Subscribe(_ => EventSystem.Publish(new CameraMoveCompletedEvent { Path = path }));
        MoveSystem.DoPath(
            target,
            path.curve,
            orienttopath: false,
            duration,
            Ease.Linear,
            positive ? 0 : 1,
            positive ? 1 : 0
        );
        target.TurnTo((positive ? path.endPoint : path.startPoint).Rotation, duration);
        foreach (var camera in cameras)
            ValueTween
                .Of(camera.FieldOfView, path.fieldOfView, duration, f => camera.FieldOfView = f)
                .EndingWith(camera);
    }

    public override void Dispose()
    {
        pending.Dispose();
        base.Dispose();
    }
}
