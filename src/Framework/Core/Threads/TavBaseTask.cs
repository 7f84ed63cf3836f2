using System.Collections;

namespace Tav.Base;

/// <summary>
/// Work spread over frames that can be held, ended early, and that tells when it is over. The first step runs one frame
/// after the start.
/// </summary>
public sealed class TavBaseTask
{
    private readonly TavBaseTaskManager.TavBaseTaskState task;

    public TavBaseTask(IEnumerator c, bool autoStart = true)
    {
        task = TavBaseTaskManager.CreateTask(c);
        task.Finished += TaskFinished;
        if (autoStart)
            task.Start();
    }

    /// <summary>Says whether the task was stopped rather than done.</summary>
    public event TavBaseTaskManager.FinishedHandler? Finished;

    public bool Running => task.Running;

    public bool Paused => task.Paused;

    public void Start() => task.Start();

    public void Stop() => task.Stop();

    public void Pause() => task.Pause();

    public void Unpause() => task.Unpause();

    private void TaskFinished(bool manual) => Finished?.Invoke(manual);
}
