namespace Saucepan.Content.Ui;

/// <summary>The two tones of something that can be pressed: its face, and the lip below it.</summary>
public readonly record struct ButtonColor(string Face, string Lip)
{
    public const string Icon = "#FFFAF0";

    public static readonly ButtonColor Green = new("#6CC551", "#479C33");
    public static readonly ButtonColor Yellow = new("#FFC23E", "#C27C12");
    public static readonly ButtonColor Coral = new("#FF8A70", "#D9604A");
    public static readonly ButtonColor Teal = new("#62C3B0", "#3E9A88");
    public static readonly ButtonColor Orange = new("#FF9F43", "#D9771C");
    public static readonly ButtonColor Sky = new("#63BCE6", "#3F90BC");
    public static readonly ButtonColor Plum = new("#B583DB", "#8B5CB3");

    // Deep enough for white writing.
    public static readonly ButtonColor DeepGreen = new("#429334", "#2F6E26");
    public static readonly ButtonColor DeepCoral = new("#D25338", "#A63D27");
}
