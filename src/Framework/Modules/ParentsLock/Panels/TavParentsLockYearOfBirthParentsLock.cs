/*
 * Passes the keys' digits to NumInput and acts once it reports that it is full. An accepted year
 * closes the gate as unlocked; otherwise the failure animation is handed what follows, either
 * clearing the input or closing the gate as failed. A showing starts with an empty input and the
 * full number of tries.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.ParentsLock.Core;

/// <summary>The gate outside China: it asks for a grown-up's year of birth.</summary>
public sealed class TavParentsLockYearOfBirthParentsLock : TavParentsLockBase
{
    /// <summary>
    /// Counts down the tries that are left, starting from WrongTime.
    /// </summary>
    private int currentWrongTime;

    /// <summary>The last of them fails the gate.</summary>
    [Persistent]
    public int WrongTime { get; set; } = 5;

    [Persistent]
    public TavParentsLockYearOfBirthNumInput NumInput { get; set; } = null!;

    /// <summary>Each at the index of its digit.</summary>
    [Persistent]
    public List<Button> DigitKeys { get; set; } = [];

    [Persistent]
    public Button DeleteKey { get; set; } = null!;

    public void AddNumber(int digit)
    {
        if (!IsInteractable || NumInput.AddNumber(digit) is not { IsFull: true } result)
            return;
        // The decrement and the choice are made here, as the argument is evaluated, not by the
        // animation: with WrongTime 5, four wrong years lead to Clear and the fifth to Close.
        if (result.IsCorrect)
            Close(unlocked: true);
        else
            DoFailedAnimation(
                --currentWrongTime > 0 ? NumInput.Clear : () => Close(unlocked: false)
            );
    }

    public void DeleteNumber()
    {
        if (IsInteractable)
            NumInput.DeleteNumber();
    }

    protected override void HandleOnInitialize()
    {
        AnalyticsHelper = new TavParentsLockAnalyticsGlobal();
        foreach (var (digit, key) in DigitKeys.Index())
            key.Clicked.Subscribe(_ => AddNumber(digit));
        DeleteKey.Clicked.Subscribe(_ => DeleteNumber());
    }

    protected override void HandleOnShow()
    {
        base.HandleOnShow();
        NumInput.Clear();
        currentWrongTime = WrongTime;
    }

    /// <summary>
    /// The back button takes away the last digit while there is one, and gets the base's handling
    /// once the input is empty.
    /// </summary>
    protected override void HandleOnPressAndroidBackButton()
    {
        if (NumInput.IsEmpty)
            base.HandleOnPressAndroidBackButton();
        else
            DeleteNumber();
    }
}
