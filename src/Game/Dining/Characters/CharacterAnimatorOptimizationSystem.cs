/*
 * Swaps the animator controllers of all characters around a recipe. When a recipe has started,
 * each character's parameters are saved and its small controller goes in; when the recipe is
 * completed or restarted, the main controller returns and the saved parameters are written back.
 * The table of saved parameters links the two steps, so saving has to come before the swap.
 * Posture is handled apart from the table and is carried over from the controller that is being
 * replaced.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Characters;

/// <summary>
/// While a recipe is cooked every character runs a small controller. Afterwards it goes on with its main one, and with
/// the parameters that it had before.
/// </summary>
public sealed class CharacterAnimatorOptimizationSystem : SystemBehaviour
{
    private const string pathPrefix = "RuntimeControllers/";
    private const string mainAnimatorPathSuffix = "MainAnimator";
    private const string fridgeAnimatorPathSuffix = "FridgeAnimator";

    /// <summary>These go along with every swap: passers-by walk on during a recipe, and guests stay on their chairs.</summary>
    private static readonly int[] Posture =
    [
        AnimatorParameters.Walking,
        AnimatorParameters.Sitting,
        AnimatorParameters.SeatPosition,
    ];

    /// <summary>
    /// Filled on enabling for the characters present, renewed just before each small controller
    /// goes in, and read when the main one returns.
    /// </summary>
    private readonly Dictionary<Animator, List<AnimatorParameter>> animatorParameterTable = [];
    private Group characters = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        characters = CreateGroup(
            typeof(ViewComponent),
            typeof(CharacterComponent),
            typeof(Animator)
        );

    protected override void OnEnable()
    {
        animatorParameterTable.Clear();
        ForEach(characters, character => Save(character.Require<Animator>()));
        // Drops the entry while the entity still has its animator to look it up by, so the table
        // doesn't hold on to characters that have left.
        characters
            .OnPreRemove.Subscribe(character =>
                animatorParameterTable.Remove(character.Require<Animator>())
            )
            .AddTo(Disposer);
        SwapAfter(StreamSystem.RecipeStartedAndFaded, UseRecipeController);
        SwapAfter(StreamSystem.RecipeCompletedAndFaded, UseMainController);
        SwapAfter(StreamSystem.RecipeRestartedAndFaded, UseMainController);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        animatorParameterTable.Clear();
    }

    /// <summary>
    /// Ignores null recipes and swaps one frame after the signal. The group is read at that moment,
    /// so it covers the characters present then, not those at the time of subscribing.
    /// </summary>
    private void SwapAfter(Observable<IEntity?> recipes, Action<IEntity> swap) =>
        recipes
            .Where(static recipe => recipe != null)
            .DelayFrame(1)
            .Subscribe(_ =>
            {
                foreach (var character in characters.Entities)
                    swap(character);
            })
            .AddTo(Disposer);

    private void Save(Animator animator) =>
        animatorParameterTable[animator] = animator.MapAnimatorToParameters([]);

    private void UseRecipeController(IEntity character)
    {
        var animator = character.Require<Animator>();
        // Must come before Swap, which replaces the controller that these parameters are read
        // from.
        Save(animator);
        // Nothing is restored into the small controller; it gets the posture only.
        Swap(animator, fridgeAnimatorPathSuffix, []);
    }

    private void UseMainController(IEntity character)
    {
        var animator = character.Require<Animator>();
        Swap(animator, mainAnimatorPathSuffix, animatorParameterTable[animator]);
        // A seated character is put straight into its sitting state; the others go on from the
        // restored parameters alone.
        if (character.Require<CharacterComponent>().State.Value.IsAtTable())
            animator.Play(CharacterStates.SitIdle);
    }

    private void Swap(Animator animator, string suffix, List<AnimatorParameter> saved)
    {
        // Read before the controller is replaced, while the animator still has the current values.
        var posture = Array.ConvertAll(Posture, animator.GetFloat);
        // An animator named "Pim(Clone)" loads "RuntimeControllers/PimMainAnimator", so objects
        // and resources must keep matching names.
        animator.Controller = World.Resources.Load<AnimatorController>(
            pathPrefix + animator.Name.Replace("(Clone)", "") + suffix
        );
        animator.MapParametersToAnimator(saved);
        // Written after the saved parameters, because those may be older. If Walking was saved as
        // 1 and is 0 now, 0 must win.
        for (var i = 0; i < Posture.Length; i++)
            animator.SetFloat(Posture[i], posture[i]);
    }
}
