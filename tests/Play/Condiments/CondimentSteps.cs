using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Play.Inventory;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Condiments;

/// <summary>What plays do with the condiments' box. Its things are named like "Salt", "Ketchup" and "Basil".</summary>
public static class CondimentSteps
{
    /// <summary>Sets the running recipe to the stage that opens its box, and lets that unfold.</summary>
    public static void SkipToCondiments(this Playthrough play)
    {
        var recipe = play.Resolve<StageNavigationEntities>().CurrentStageNavigationComponent!;
        var stage = recipe.Preference!.Stages.First(stage =>
            stage
                .Targets[0]
                .Behaviours.SelectMany(behaviour => behaviour.Operations)
                .Any(operation => operation is { isOn: true, Path: "CondimentsBox" })
        );
        play.SkipTo(stage.Position.Step, stage.Position.Stage);
        play.Child.Wait(1);
    }

    /// <summary>Also when it is used up.</summary>
    public static SceneObject InBox(this Playthrough play, string name) =>
        play.Find("CondimentsBox").FindDeep(name)!;

    /// <summary>A place on the screen, by centimetres to the right of the dish's middle and towards the child.</summary>
    public static Vector2 OnDish(this Playthrough play, float x = 0, float z = 0) =>
        play.Child.PlaceOf(play.Dishware().Transform.Position + new Vector3(x, 3, z) / 100);

    /// <summary>Takes a thing out of the box and carries it there, without letting go.</summary>
    public static void TakeOut(
        this Playthrough play,
        string name,
        Vector2 to,
        Player? finger = null
    )
    {
        finger ??= play.Child;
        finger.Hold(finger.PlaceOf(play.InBox(name)));
        finger.Carry(to, 0.2);
    }

    /// <summary>Holds a thing there for a while, lets go, and waits until all has landed.</summary>
    public static void Season(this Playthrough play, string name, Vector2 at, double seconds = 0.6)
    {
        play.TakeOut(name, at);
        play.Child.Wait(seconds);
        play.Child.LetGo();
        play.Child.Wait(play.InBox(name).ActiveSelf ? 0.4 : 1.1);
    }

    /// <summary>The dots that lie on something; all of them, or those of a thing like "Salt".</summary>
    public static ParticleSystem[] Dots(this Playthrough play, string name = "") =>
        [
            .. play
                .World.Scenes.All<ParticleSystem>()
                .Where(dot => dot.Name.EndsWith($"{name}Dot", StringComparison.Ordinal)),
        ];
}
