/*
 * Edits a line of text that is stored in Label.Content, with caretIndex as the place where typing
 * goes. An enabled field listens to the keyboard but acts only while it holds the shared focus.
 * Typing, keys, focusing and setting Value all end in Edit, which writes text and caret together
 * so that they stay in step.
 */
using System.Globalization;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Ui;

/// <summary>A line to type in. A tap gives it the keyboard, which one field has at a time.</summary>
public sealed class InputField : Component, IPointerClick, IUpdated
{
    private const int BlinkTicks = 16;

    /// <summary>
    /// One slot for all fields: taking it silently ends the former holder's focus.
    /// </summary>
    private static readonly PerWorld<InputField?> focused = new();

    private IDisposable? typing;
    private IDisposable? pressing;
    /// <summary>
    /// Counts UTF-16 units, from 0 to Value.Length.
    /// </summary>
    private int caretIndex;
    private int ticksSinceEdit;

    /// <summary>One unwrapped line, aligned left. It moves left to keep the caret in its parent, which should mask it.</summary>
    [Persistent]
    public Text Label { get; set; } = null!;

    /// <summary>Hangs on the label's left edge.</summary>
    [Persistent]
    public Image Caret { get; set; } = null!;

    [Persistent]
    public int MaxLength { get; set; } = 200;

    [Persistent]
    public bool DigitsOnly { get; set; }

    /// <summary>Enter was pressed.</summary>
    public Signal<string> Submitted { get; } = new();

    public bool IsFocused => focused.Value == this;

    public string Value
    {
        get => Label.Content;
        // MaxLength and DigitsOnly limit typing, not this.
        set => Edit(value, value.Length);
    }

    public void Focus()
    {
        focused.Value = this;
        Edit(Value, Value.Length);
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Focus();

    /// <summary>
    /// Shown for ticks 0 to 15 after an edit, hidden for 16 to 31, and so on.
    /// </summary>
    void IUpdated.OnUpdate() => Caret.Enabled = IsFocused && ticksSinceEdit++ / BlinkTicks % 2 == 0;

    protected override void OnEnable()
    {
        typing = World.Keyboard.Typed.Subscribe(Type);
        pressing = World.Keyboard.Pressed.Subscribe(Press);
    }

    protected override void OnDisable()
    {
        typing?.Dispose();
        pressing?.Dispose();
        if (IsFocused)
            focused.Value = null;
    }

    private void Type(string text)
    {
        if (!IsFocused)
            return;
        // Whole runes keep surrogate pairs together; such a pair takes 2 of MaxLength.
        foreach (var letter in text.EnumerateRunes().Select(rune => rune.ToString()))
            if (
                (DigitsOnly ? char.IsAsciiDigit(letter[0]) : !char.IsControl(letter[0]))
                && Value.Length + letter.Length <= MaxLength
            )
                Edit(Value.Insert(caretIndex, letter), caretIndex + letter.Length);
    }

    private void Press(Key key)
    {
        if (!IsFocused)
            return;
        // Steps by text elements, so a letter and its combining accent go together. At index 0
        // this gives 0, and Backspace changes nothing.
        var before = StringInfo
            .ParseCombiningCharacters(Value)
            .LastOrDefault(start => start < caretIndex);
        var after = caretIndex + StringInfo.GetNextTextElementLength(Value, caretIndex);
        var (text, caret) = key switch
        {
            Key.Backspace => (Value[..before] + Value[caretIndex..], before),
            Key.Delete => (Value[..caretIndex] + Value[after..], caretIndex),
            Key.Left => (Value, before),
            Key.Right => (Value, after),
            Key.Home => (Value, 0),
            Key.End => (Value, Value.Length),
            _ => (Value, caretIndex),
        };
        // Runs for other keys too, which restarts the blinking.
        Edit(text, caret);
        if (key == Key.Enter)
            Submitted.Publish(Value);
    }

    private void Edit(string text, int caret)
    {
        // Ordinary spaces at a line's end would measure nothing.
        Label.Content = text[..caret].Replace(' ', '\u00A0');
        // The label briefly holds only the text before the caret, to measure where the caret
        // belongs.
        var x = Label.Measure().X;
        (Label.Content, caretIndex, ticksSinceEdit) = (text, caret, 0);
        var (line, bar) = (Label.Get<RectTransform>()!, Caret.Get<RectTransform>()!);
        bar.AnchoredPosition = new(x, 0);
        // With a width of 300 and a bar of 2, a caret at 350 moves the line to -52; one at 100
        // leaves it at 0.
        line.AnchoredPosition = new(MathF.Min(0, line.Size.X - bar.Size.X - x), 0);
    }
}
