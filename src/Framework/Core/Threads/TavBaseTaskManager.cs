/*
 * Steps an enumerator by hand, so that the work can be held or ended between two steps. CreateTask
 * only builds the state; Start or StartAndWait then runs CallWrapper on the current world's
 * manager, which is made on first use. Running and Paused are the switches that the loop reads,
 * and Finished is raised after the loop has ended.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>The object on which all tasks run.</summary>
public sealed class TavBaseTaskManager : Behaviour
{
    private static readonly PerWorld<TavBaseTaskManager?> instance = new();

    public delegate void FinishedHandler(bool manual);

    public static TavBaseTaskState CreateTask(IEnumerator coroutine) =>
        new(coroutine, instance.Value ??= PersistentObject.With<TavBaseTaskManager>());

    public sealed class TavBaseTaskState(IEnumerator? coroutine, TavBaseTaskManager home)
    {
        private bool stopped;

        public event FinishedHandler? Finished;

        public bool Running { get; private set; }

        public bool Paused { get; private set; }

        public void Start()
        {
            Running = true;
            home.StartRoutine(CallWrapper());
        }

        /// <summary>Takes effect at the next frame, without another step of the work.</summary>
        public void Stop()
        {
            stopped = true;
            Running = false;
        }

        /// <summary>
        /// Running stays true while paused; the loop then yields frame by frame without calling
        /// MoveNext.
        /// </summary>
        public void Pause() => Paused = true;

        public void Unpause() => Paused = false;

        /// <summary>For a routine that wants to go on when this task is over.</summary>
        public IEnumerator StartAndWait()
        {
            Running = true;
            var routine = home.StartRoutine(CallWrapper());
            yield return Wait.Until(() => !routine.IsRunning);
        }

        private IEnumerator CallWrapper()
        {
            // A Stop during this first frame skips the loop, so no step runs, yet Finished is
            // still raised, with true.
            yield return null;
            while (Running)
            {
                // A null coroutine counts as finished work and ends the loop, just as a MoveNext
                // that returns false does.
                if (Paused)
                    yield return null;
                else if (coroutine?.MoveNext() == true)
                    yield return coroutine.Current;
                else
                    Running = false;
            }
            Finished?.Invoke(stopped);
        }
    }
}
