/*
 * Compares the Number of the pressed key with the result of the current formula. A match closes
 * the gate as unlocked; a mismatch hands CountFailure to the failure animation, and that method
 * either closes the gate as failed or, if the configuration says so, puts up another question.
 * HandleOnInitialize wires the keys found under the panel, and a showing draws its formula through
 * SetUpQuestion.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.ParentsLock.Core;

/// <summary>The hard gate in China: a multiplication or division, answered with one key.</summary>
public sealed class TavParentsLockChinaHard : TavParentsLockBase
{
    private const int FAILED_ATTEMPTS_ALLOWED = 3;

    private readonly TavParentsLockFormulasReader formulasReader = new();

    // None if the catalogue is empty: then every key is wrong, and the gate stays shut.
    private TavParentsLockFormulaBase? formulaBase;
    /// <summary>
    /// Misses add up across questions: SetUpQuestion doesn't reset the count.
    /// </summary>
    private int failedAttempts;

    [Persistent]
    public Text FormulaText { get; set; } = null!;

    private static bool canAutoChangeMathQuestion =>
        TavBase.Instance.RuntimeCoreData.baseInformationData.autoChangeMathQuestion;

    public void OnKeyPadButtonPressed(TavParentsLockChinaHardKeyPad key)
    {
        if (!IsInteractable)
            return;
        if (formulaBase?.GetResult() != key.Number)
        {
            DoFailedAnimation(CountFailure);
            return;
        }
        Close(unlocked: true);
        // Halves red, green and blue but keeps alpha, so the accepted key darkens: 0.8, 0.6, 0.4
        // becomes 0.4, 0.3, 0.2.
        var color = key.TargetGraphic.Color;
        key.TargetGraphic.Color = new Color(color.R / 2, color.G / 2, color.B / 2, color.A);
    }

    protected override void HandleOnInitialize()
    {
        AnalyticsHelper = new TavParentsLockAnalyticsCnHard();
        // Inactive keys are included, as a key hidden at this moment would otherwise get no
        // handler. The loop variable is new in each pass, so each handler keeps its own key.
        foreach (
            var key in SceneObject.GetAllInChildren<TavParentsLockChinaHardKeyPad>(
                includeInactive: true
            )
        )
            key.Get<Button>()!.Clicked.Subscribe(_ => OnKeyPadButtonPressed(key));
    }

    protected override void HandleOnShow()
    {
        base.HandleOnShow();
        SetUpQuestion();
    }

    private void SetUpQuestion()
    {
        // Formula and text change together, so that the key check and the question on screen
        // agree.
        formulaBase = formulasReader.GetRandomFormula();
        FormulaText.Content = formulaBase is { } formula
            ? FormattableString.Invariant($"{formula.Num1}{formula.Operator}{formula.Num2}=")
            : "";
    }

    private void CountFailure()
    {
        // The increment comes before the test: misses one and two can bring a new question, and
        // the third closes the gate.
        if (++failedAttempts >= FAILED_ATTEMPTS_ALLOWED)
            Close(unlocked: false);
        else if (canAutoChangeMathQuestion)
            SetUpQuestion();
    }
}

/// <summary>Beside a key's button: the answer that it stands for.</summary>
public sealed class TavParentsLockChinaHardKeyPad : Behaviour
{
    [Persistent]
    public int Number { get; set; }

    [Persistent]
    public Graphic TargetGraphic { get; set; } = null!;
}
