/*
 * Plays an effect at a place and keeps it for reuse once its time is up. Play takes an idle copy
 * of the template or makes one, and PutAway, which has to be called again and again, switches off
 * what has ended and returns it to its template's queue.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Interaction.Absorbing;

/// <summary>Short effects where food falls in, reused by all absorbers that share a template.</summary>
internal sealed class SplashPool(Orrin.TemplateFactory factory, SceneObject home)
{
    private const float Seconds = 2;

    private readonly Dictionary<SceneObject, Queue<SceneObject>> idle = [];
    /// <summary>
    /// In order of their last frame, because all play equally long. So PutAway can stop at the
    /// first that isn't due.
    /// </summary>
    private readonly Queue<(SceneObject Splash, SceneObject Template, long Frame)> playing = [];

    public void Play(SceneObject template, Vector3 place)
    {
        if (!idle.TryGetValue(template, out var waiting))
            idle[template] = waiting = [];
        var splash = waiting.TryDequeue(out var old) ? old.OrNull() : null;
        if (splash == null)
        {
            splash = factory.Instantiate(template);
            splash.SetParent(home);
        }
        splash.Transform.Position = place;
        splash.SetActive(true);
        playing.Enqueue((splash, template, home.World.Clock.Frame + Clock.FramesIn(Seconds)));
    }

    public void PutAway()
    {
        while (playing.TryPeek(out var next) && next.Frame <= home.World.Clock.Frame)
        {
            playing.Dequeue();
            if (!next.Splash.IsAlive())
                continue;
            // The queue exists, because Play adds it before anything of that template is enqueued.
            idle[next.Template].Enqueue(next.Splash);
            next.Splash.SetActive(false);
        }
    }
}
