namespace Saucepan.Content.Ui;

/// <summary>
/// How a button asks for its second tap. It shows what will happen, and never the tick, which elsewhere keeps what the
/// child has made.
/// </summary>
public sealed record SecondTap(string Icon, ButtonColor Color, string AskSound, string ActSound)
{
    public static readonly SecondTap ThrowsAway = new(
        "throw-away",
        ButtonColor.Plum,
        "trashcan/open",
        "trashcan/drop"
    );

    public static readonly SecondTap Leaves = new(
        "goodbye",
        ButtonColor.Coral,
        "door/open",
        "door/close"
    );
}
