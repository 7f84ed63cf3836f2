/*
 * Collects digits one at a time and shows each in the label at the same position. nums is the
 * state that the methods share: its Count is both the number of digits typed and the index of the
 * next free label, so NumTexts needs at least COUNT entries.
 */
using System.Globalization;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.ParentsLock.Core;

/// <summary>The four digits of a year, and whether somebody born then is a grown-up.</summary>
public sealed class TavParentsLockYearOfBirthNumInput : Behaviour
{
    public const int COUNT = 4;
    public const int MIN_PARENT_AGE = 14;
    public const int MAX_PARENT_AGE = 100;

    private readonly List<int> nums = [];

    [Persistent]
    public List<Text> NumTexts { get; set; } = [];

    public bool IsEmpty => nums.Count == 0;

    /// <summary>
    /// A digit beyond the fourth is dropped, yet the result still says that the input is full.
    /// </summary>
    public Result AddNumber(int digit)
    {
        if (nums.Count < COUNT)
        {
            NumTexts[nums.Count].Content = digit.ToString(CultureInfo.InvariantCulture);
            nums.Add(digit);
        }
        return new(nums.Count == COUNT, CheckResult());
    }

    /// <summary>
    /// The count is checked first because this Aggregate throws on an empty list. The digits 1, 9,
    /// 9, 0 fold to 1990, which in 2024 gives 34 and passes; 2011 gives 13 and fails. Years are
    /// compared, not birthdays.
    /// </summary>
    public bool CheckResult() =>
        nums.Count == COUNT
        && World.Options.Calendar().Year - nums.Aggregate((year, digit) => year * 10 + digit)
            is >= MIN_PARENT_AGE
                and <= MAX_PARENT_AGE;

    public void DeleteNumber()
    {
        if (IsEmpty)
            return;
        nums.RemoveAt(nums.Count - 1);
        // After the removal, Count is the index of the label to blank.
        NumTexts[nums.Count].Content = "";
    }

    public void Clear()
    {
        nums.Clear();
        foreach (var text in NumTexts)
            text.Content = "";
    }

    public readonly record struct Result(bool IsFull, bool IsCorrect);
}
