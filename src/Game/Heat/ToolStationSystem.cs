using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat;

/// <summary>A picture button of the oven or the barbecue. With a recipe's tag, its tool exists only in that recipe.</summary>
public abstract class ToolButtonComponent : ComponentBehaviour
{
    [Persistent]
    public SceneObject? ToolTemplate;
}

/// <summary>
/// What oven and barbecue share: tools that are made when a recipe starts, chosen by buttons, parked while unused and
/// destroyed at the cleaning. They are children of this system's object.
/// </summary>
public abstract class ToolStationSystem : SystemBehaviour
{
    private const int WarmUpCount = 1;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    /// <summary>The parked tools, by their template.</summary>
    public Dictionary<SceneObject, List<SceneObject>> Pool { get; } = [];

    protected bool IsOpenKitchen =>
        StageNavigationEntities.CurrentStepStage.Value.Step == Step.Step2;

    protected void KeepPoolFilled<TButton>(Group buttons)
        where TButton : ToolButtonComponent
    {
        var toolDisposer = new SerialDisposable().AddTo(Disposer);
        StreamSystem
            .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
            .Subscribe(_ =>
            {
                toolDisposer.Disposable = null;
                StartRoutine(
                    DestroyUtilities.Destroy(Pool.Values.SelectMany(tools => tools).ToList(), 0)
                );
                Pool.Clear();
            })
            .AddTo(Disposer);
        StreamSystem
            .RecipeStartedAndFaded.WhereNotNull()
            .Subscribe(recipe => toolDisposer.Disposable = WarmUp<TButton>(buttons, recipe))
            .AddTo(Disposer);
    }

    /// <param name="putAway">Runs before <paramref name="takeOut"/>, and when the button goes in the open kitchen.</param>
    /// <param name="takeOut">Gets the template of the button that was switched on.</param>
    protected IDisposable SetUpButton(
        ToolButtonComponent button,
        Action putAway,
        Action<SceneObject> takeOut
    )
    {
        var toggle = button.Get<StageToggle>()!;
        return Disposable
            .Combine(
                button.SceneObject.Pointer().Up.Subscribe(_ => toggle.IsOn = true),
                button
                    .SceneObject.Activity()
                    .Deactivated.Where(_ => IsOpenKitchen)
                    .Subscribe(_ =>
                    {
                        toggle.IsOn = false;
                        putAway();
                    }),
                toggle
                    .isOn.DistinctUntilChanged()
                    .Where(static isOn => isOn)
                    .Subscribe(_ =>
                    {
                        putAway();
                        if (button.ToolTemplate is { } template)
                            takeOut(template);
                    })
            )
            .AddTo(button);
    }

    /// <summary>Still inactive. Null: none was made for this recipe.</summary>
    protected SceneObject? TakeFromPool(SceneObject template)
    {
        if (!Pool.TryGetValue(template, out var parked))
            return null;
        parked.RemoveAll(static tool => !tool.IsAlive());
        if (parked is not [var first, ..])
            return null;
        parked.RemoveAt(0);
        return first;
    }

    protected void Park(SceneObject tool, SceneObject template)
    {
        tool.SetActive(false);
        Pool.TryAdd(template, []);
        Pool[template].Add(tool);
    }

    private IDisposable WarmUp<TButton>(Group buttons, IEntity recipe)
        where TButton : ToolButtonComponent
    {
        var name = recipe.GetComponent<RecipeTagComponent>()?.RecipeName;
        return buttons
            .OnAdd()
            .Where(button => button.Serves(name))
            .Select(static button => button.Require<TButton>().ToolTemplate)
            .WhereNotNull()
            .Where(template => !Pool.ContainsKey(template))
            .Subscribe(template =>
            {
                for (var i = 0; i < WarmUpCount; i++)
                    Park(TemplateFactory.Instantiate(template, SceneObject), template);
            });
    }
}
