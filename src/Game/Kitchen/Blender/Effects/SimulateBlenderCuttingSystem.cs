using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Kitchen.Blender.Pieces;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Kitchen.Blender.Effects;

/// <summary>A toy fruit for a run without real food.</summary>
public sealed class SimulateBlenderCuttingComponent : ComponentBehaviour
{
    /// <summary>False: it falls. True: it is drawn into the blades.</summary>
    public bool IsEnabled { get; set; }

    /// <summary>Metres a second, and how far it may be pulled sideways in one tick.</summary>
    public float Speed { get; init; } = 1;

    /// <summary>Of its last step: 1 towards the blades, −1 back.</summary>
    internal int Direction { get; set; } = 1;
}

/// <summary>
/// A run with toy fruits: whoever shows three of them sees the jar fill. It is cleared at the first full second at which
/// the blender's animator isn't on.
/// </summary>
public sealed class SimulateBlenderCuttingSystem : SystemBehaviour, IUpdated
{
    private const int PiecesToFill = 3;
    private const double FillDelaySeconds = 1.5,
        FillSeconds = 2;

    private readonly List<SceneObject> items = [];
    private readonly Signal<int> itemAdded = new();
    private Group toys = null!;
    private Group choppedPieces = null!;
    private Group blenders = null!;

    /// <summary>Where the toys sink towards.</summary>
    public Transform Center { get; init; } = null!;

    /// <summary>Below it they are not drawn.</summary>
    public Transform ClipPlane { get; init; } = null!;

    /// <summary>They lend their materials to the chopped pieces.</summary>
    public MeshRenderer[] MeshRenderers { get; init; } = [];

    public Color TargetColor { get; init; }

    public Color[] ItemColors { get; init; } = [];

    public void OnUpdate()
    {
        for (var i = 0; i < toys.Entities.Count; i++)
            if (
                toys.Entities[i].Require<SimulateBlenderCuttingComponent>() is
                { SceneObject.ActiveInHierarchy: true } toy
            )
                Move(toy);
    }

    protected override void OnInitialize()
    {
        toys = CreateGroup(
            typeof(SimulateBlenderCuttingComponent),
            typeof(Body),
            typeof(ViewComponent),
            typeof(MeshRenderer)
        );
        choppedPieces = CreateGroup(typeof(ChoppedComponent), typeof(ColorComponent));
        blenders = CreateGroup(
            typeof(BlenderComponent),
            typeof(Animator),
            typeof(ProcessedLiquidComponent)
        );
    }

    protected override void OnEnable()
    {
        ForEach(toys, entity => SetUpToy(entity.Require<SimulateBlenderCuttingComponent>()));
        ForEach(blenders, SetUpBlender);
    }

    private void SetUpToy(SimulateBlenderCuttingComponent toy)
    {
        var values = toy.Get<MeshRenderer>()!.Material!.Values;
        values.Set(ShaderValue.Clip, 1);
        values.Set(ShaderValue.Position, new Vector4(ClipPlane.Position, 0));
        values.Set(ShaderValue.Normal, new Vector4(0, -1, 0, 0));
        toy.SceneObject.SetActive(false);
        toy.SceneObject.Activity().Activated.Subscribe(_ => Show(toy)).AddTo(Disposer, toy);
    }

    private void Show(SimulateBlenderCuttingComponent toy)
    {
        toy.Transform.LocalPosition = Vector3.Zero;
        toy.IsEnabled = false;
        foreach (var chopped in choppedPieces.Entities)
            chopped
                .GetComponent<MeshRenderer>()
                ?.SharedMaterial = MeshRenderers[
                    World.Looks.Next(MeshRenderers.Length)
                ].SharedMaterial;
        items.Add(toy.SceneObject);
        itemAdded.Publish(items.Count);
    }

    private void Move(SimulateBlenderCuttingComponent toy)
    {
        toy.Get<Body>()!.IsKinematic = toy.IsEnabled;
        if (!toy.IsEnabled)
            return;
        toy.Direction = -toy.Direction;
        var way = Center.Position - toy.Transform.Position;
        var step = (toy.Direction == 1 ? 1 : -.5f) * toy.Speed * Clock.Delta;
        toy.Transform.Position +=
            WithLength(way, step)
            + WithLength(way with { Y = 0 }, MathF.Min((way with { Y = 0 }).Length(), toy.Speed));

        static Vector3 WithLength(Vector3 vector, float length) =>
            vector.Length() < 1e-6f ? Vector3.Zero : Vector3.Normalize(vector) * length;
    }

    private void SetUpBlender(IEntity entity)
    {
        var (blender, animator) = (entity.Require<BlenderComponent>(), entity.Require<Animator>());
        var liquid = entity.Require<ProcessedLiquidComponent>();
        var tint = new SprayTint(blender);
        var (checks, fill) = (Keep(new SerialDisposable()), Keep(new SerialDisposable()));
        Keep(itemAdded.Subscribe(Restart));

        void Restart(int count)
        {
            liquid.ItemColors.Clear();
            liquid.ItemColors.AddRange(ItemColors);
            liquid.TargetColor.Value = TargetColor;
            if (count >= PiecesToFill)
                fill.Disposable = ValueTween
                    .Of(0, 1, FillSeconds, ShowFill)
                    .After(FillDelaySeconds);
            checks.Disposable = Observable.Interval(SprayTint.Interval).Subscribe(_ => Check());
        }

        void Check()
        {
            tint.TakeColorOfAny(items);
            if (animator.GetBool(AnimatorParameters.IsOn))
                return;
            checks.Disposable = fill.Disposable = null;
            items.Clear();
            liquid.ItemColors.Clear();
            liquid.TargetColor.Value = Color.Clear;
            ShowFill(0);
        }

        void ShowFill(float percent)
        {
            animator.SetFloat(AnimatorParameters.ProcessedPercentage, percent);
            liquid.CurrentColor.Value = Color.Lerp(Color.Clear, TargetColor, percent);
        }

        TKept Keep<TKept>(TKept subscription)
            where TKept : IDisposable => subscription.AddTo(Disposer, blender);
    }
}
