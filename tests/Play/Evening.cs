/*
 * Hosts the game without a window and offers the steps that plays share: coming in from the title,
 * ordering, and waiting for the camera. Child receives a callback that ticks the host, so its
 * waits are what moves the game on. ComeIn comes first, since Order expects to be at the table
 * with a guest ready to order.
 */
using Orrin;
using Saucepan.Content;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Play;

/// <summary>The whole game as a child meets it, from the first picture on, without a window.</summary>
internal sealed class Evening : IDisposable
{
    private readonly GameHost host;

    public Evening(WorldOptions? options = null)
    {
        host = new(options, AllContent.Begin);
        Child = new(host.World, () => host.Tick());
    }

    public World World => host.World;

    public Player Child { get; }

    public T Resolve<T>()
        where T : notnull => Container.Current.Resolve<T>();

    /// <summary>Through the title to the table.</summary>
    public void ComeIn()
    {
        // The button may not exist yet or not take touches yet; both count as not ready, and the
        // wait goes on.
        Child.WaitUntil(
            () => Child.TryFind("TitleScreen/Start")?.Get<Graphic>()?.RaycastTarget == true,
            "the start button"
        );
        Child.Tap("TitleScreen/Start");
        WaitAt(CameraTargetTag.Table);
    }

    /// <summary>Opens the menu, leafs through it, and taps the recipe's picture twice.</summary>
    public void Order(string recipe)
    {
        var book = Child.Find("FoodMenu");
        Child.WaitUntil(
            () => book.Get<InteractableComponent>()!.IsInteractable.Value,
            "a hungry guest"
        );
        Child.Tap("Cover");
        Child.WaitUntil(() => book.Get<FoodMenuComponent>()!.IsOrdering.Value, "the open menu");
        Child.Wait(0.5);
        // Cards of later spreads lie beyond X 5. The search only leafs forward, so the recipe must
        // be on the open spread or a later one.
        while (Child.Find(recipe).Transform.Position.X > 5)
        {
            Child.Tap("PageOn");
            Child.Wait(0.5);
        }
        // The first tap selects the recipe and the second orders it; the pause keeps them apart.
        Child.Tap(recipe);
        Child.Wait(0.5);
        Child.Tap(recipe);
    }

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
