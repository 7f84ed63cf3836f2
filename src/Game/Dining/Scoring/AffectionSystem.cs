using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Scoring;

/// <summary>The score bar: it counts up to the player's score, fills towards the next star, and widens with each.</summary>
public sealed class AffectionSystem : SystemBehaviour
{
    private Tween? textTween;

    [Persistent]
    public Slider? AffectionSlider { get; set; }

    [Persistent]
    public RectTransform? AffectionBarTransform { get; set; }

    /// <summary>Scales the bar's right inset, which shrinks to 0 as the level rises.</summary>
    [Persistent]
    public float AffectionBarSizeChangeFactor { get; set; } = 60;

    [Persistent]
    public Text? ScoreText { get; set; }

    /// <summary>Seconds for each point.</summary>
    [Persistent]
    public float TextUpdateSpeed { get; set; } = .05f;

    public float DisplayScore { get; private set; }

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public ScoringSystem ScoringSystem { get; set; } = null!;

    [Inject]
    public GameDataSystem GameData { get; set; } = null!;

    public void UpdateBar(int level)
    {
        var top = ScoringSystem.MaxScores.Length - 1;
        AffectionSlider?.MaxValue = ScoringSystem.MaxScores[Math.Min(level + 1, top)];
        // The old range has cut the value off.
        Show(DisplayScore);
        var bar = AffectionBarTransform!;
        var inset = AffectionBarSizeChangeFactor * Math.Clamp((top - 1f - level) / top, 0, 1);
        bar.SetRect(bar.LeftBottom().X, bar.RightTop().Y, inset, bar.LeftBottom().Y);
    }

    protected override void OnEnable()
    {
        UpdateBar(GameData.PlayerLevel.Value);
        StreamSystem
            .StarAwardStream.Where(static award => award.Progress == AwardProgress.UIExplosion)
            .Subscribe(_ => UpdateBar(GameData.PlayerLevel.Value))
            .AddTo(Disposer);
        GameData.Score.Subscribe(CountTo).AddTo(Disposer);
    }

    private void CountTo(int score)
    {
        textTween?.Kill();
        textTween = ValueTween
            .Of(DisplayScore, score, MathF.Abs(DisplayScore - score) * TextUpdateSpeed, Show)
            .Eased(Ease.Linear)
            .EndingWith(this);
    }

    private void Show(float score)
    {
        DisplayScore = score;
        ScoreText?.Content = ((int)score).AsString();
        AffectionSlider?.Value = (int)score;
    }
}
