using Orrin;
using Saucepan.Content;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Play;

/// <summary>The whole game as a child meets it, from the first picture on, without a window.</summary>
internal sealed class Playthrough : IDisposable
{
    private readonly GameHost host;

    public Playthrough(WorldOptions? options = null)
    {
        host = new(options, AllContent.Begin);
        Child = new(host.World, () => host.Tick());
    }

    public World World => host.World;

    public Player Child { get; }

    public ulong StateNumber => host.StateNumber;

    public T Resolve<T>()
        where T : notnull => Container.Current.Resolve<T>();

    /// <summary>Through the title to the table.</summary>
    public void ComeIn()
    {
        Child.TapOnceThere("TitleScreen/Start");
        WaitAt(CameraTargetTag.Table);
    }

    /// <summary>Opens the menu if it's closed, leafs through it, and taps the recipe's picture twice.</summary>
    public void Order(string recipe)
    {
        var book = Child.Find("FoodMenu");
        var isOpen = book.Get<FoodMenuComponent>()!.IsOrdering;
        Child.WaitUntil(
            () => isOpen.Value || book.Get<InteractableComponent>()!.IsInteractable.Value,
            "a hungry guest"
        );
        if (isOpen.Value)
            LeafThrough("PageBack", () => Child.Find("PizzaCard").Transform.Position.X < 5);
        else
        {
            Child.Tap("Cover");
            Child.WaitUntil(() => isOpen.Value, "the open menu");
            Child.Wait(0.5);
        }
        LeafThrough("PageOn", () => Child.Find(recipe).Transform.Position.X < 5);
        Child.Tap(recipe);
        Child.Wait(0.5);
        Child.Tap(recipe);
    }

    private void LeafThrough(string arrow, Func<bool> isThere)
    {
        while (!isThere())
        {
            Child.Tap(arrow);
            Child.Wait(0.5);
        }
    }

    /// <summary>From anywhere, by whatever button leads on. There the menu may be open already.</summary>
    public void FindTheTable()
    {
        for (var seconds = 0; !IsAtTable(); seconds++)
        {
            Assert.True(seconds < 100, "No button leads back to the table");
            string[] ways = ["TitleScreen/Start", "NextButton", "Serving"];
            if (Array.Find(ways, CanTouch) is { } way)
                Child.Tap(way);
            Child.Wait(1);
        }

        bool IsAtTable() =>
            Resolve<SceneLoadingSystem>().FadingState.Value == FadeState.FadedIn
            && (CanTouch("ExitPanel/Exit") || CanTouch("PageOn"));
    }

    public bool CanTouch(string name) =>
        Child.TryFind(name) is { } thing && Child.TryPlaceOf(thing) != null;

    /// <summary>Until the camera rests there and nothing covers the view.</summary>
    public void WaitAt(CameraTargetTag place) =>
        Child.WaitUntil(
            () =>
                Resolve<CameraEntities>().Entities.FirstOrDefault()?.GetComponent<CameraComponent>()
                    is { State.Value: CameraState.Idle } rig
                && rig.CameraTarget.Value?.Type == place
                && Resolve<SceneLoadingSystem>().FadingState.Value == FadeState.FadedIn,
            $"the camera at {place}",
            60
        );

    public void Dispose() => host.Dispose();
}
