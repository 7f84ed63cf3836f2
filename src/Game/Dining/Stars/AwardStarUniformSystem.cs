using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Mascot;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Stars;

/// <summary>Dresses the mascot for the stars awarded so far, starts its upgrade, and changes its clothes when the clip says so.</summary>
public sealed class AwardStarUniformSystem : SystemBehaviour
{
    private Group uniforms = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public GameDataSystem GameDataSystem { get; set; } = null!;

    public static void TryUpgradeUniform(UniformComponent uniform, int level)
    {
        if (level < 0 || level >= uniform.ClothingTextures.Count)
            return;
        foreach (var renderer in uniform.Clothing)
            renderer.Material!.Texture = uniform.ClothingTextures[level];
    }

    public static void TryUpgradeHat(UniformComponent uniform, int level)
    {
        for (var i = 0; i < uniform.Hats.Count; i++)
            uniform.Hats[i].SceneObject.SetActive(i == level);
    }

    protected override void OnInitialize() =>
        uniforms = CreateGroup(
            typeof(AwardStarComponent),
            typeof(UniformComponent),
            typeof(Animator),
            typeof(ViewComponent)
        );

    protected override void OnEnable() => ForEach(uniforms, Dress);

    private void Dress(IEntity moku)
    {
        var (uniform, stars) = (
            moku.Require<UniformComponent>(),
            moku.Require<AwardStarComponent>()
        );
        TryUpgradeUniform(uniform, stars.ShownLevel(GameDataSystem));
        TryUpgradeHat(uniform, stars.ShownLevel(GameDataSystem));
        Disposable
            .Combine(
                StreamSystem
                    .StarAwardStream.Where(static award =>
                        award.Progress == AwardProgress.UpgradingMoku
                    )
                    .Subscribe(_ => StartUpgrade(moku.Require<Animator>(), stars.Amount.Value)),
                EventSystem
                    .OnClipEvent(StaticVariables.UpgradeUniform)
                    .Subscribe(_ => TryUpgradeUniform(uniform, stars.Amount.Value)),
                EventSystem
                    .OnClipEvent(StaticVariables.UpgradeHat)
                    .Subscribe(_ => TryUpgradeHat(uniform, stars.Amount.Value))
            )
            .AddTo(Disposer, stars);
    }

    private static void StartUpgrade(Animator animator, int stars)
    {
        animator.SetBool(MokuParameters.Idle, false);
        animator.SetInt(AnimatorParameters.Stars, stars);
        animator.SetBool(MokuParameters.IsUpgrading, true);
    }
}
