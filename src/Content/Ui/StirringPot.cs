using Saucepan.Engine.Ui;

namespace Saucepan.Content.Ui;

/// <summary>The spinner's frames: in twelve steps a spoon goes once round the logo's pot, whose eyes follow it.</summary>
internal static class StirringPot
{
    private const int Count = 12;

    public static readonly Artwork[] Frames =
    [
        .. Enumerable.Range(0, Count).Select(i => Artwork.Svg(Frame((float)i / Count), "")),
    ];

    private static string Frame(float turn)
    {
        var spoon = OnSoup(turn, 44);
        var look = (spoon.X - 120) / 14;
        return $"""
            <svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 240 240' width='240' height='240' stroke-linecap='round' stroke-linejoin='round'>
            <ellipse cx='120' cy='222' rx='74' ry='10' fill='#E7CFA6' opacity='.7'/>
            {Puff(turn, 62)}{Puff((turn + .5f) % 1, 180)}
            <path d='M42 146 H20 M198 146 H220' stroke='#E9B67A' stroke-width='18'/>
            <path d='M38 122 H202 C208 184 192 220 152 222 H88 C48 220 32 184 38 122 Z' fill='#5CC4B1'/>
            <path d='M52 158 C53 178 58 192 68 202' fill='none' stroke='#C4F1E7' stroke-width='8' opacity='.8'/>
            <ellipse cx='120' cy='126' rx='88' ry='30' fill='#3FA693'/>
            <ellipse cx='120' cy='121' rx='88' ry='29' fill='#9BE3D5'/>
            <ellipse cx='120' cy='121' rx='74' ry='20' fill='#FF9F43'/>
            <ellipse cx='120' cy='122' rx='30' ry='7' fill='none' stroke='#FFC27D' stroke-width='3'/>
            {Bit(turn - .25f, "#E8402A")}{Bit(turn - .5f, "#7CC548")}{Bit(turn - .75f, "#FFF3E0")}
            <ellipse cx='{spoon.X}' cy='{spoon.Y + 1}' rx='22' ry='6' fill='#FFD39A'/>
            <path d='M{spoon.X} {spoon.Y - 18} L{128 + (spoon.X - 120) * 1.3f} {spoon.Y
                - 96}' stroke='#C98A4B' stroke-width='12'/>
            <path d='M{spoon.X - 15} {spoon.Y} C{spoon.X - 17} {spoon.Y - 36} {spoon.X
                + 17} {spoon.Y - 36} {spoon.X + 15} {spoon.Y} Q{spoon.X} {spoon.Y + 5} {spoon.X
                - 15} {spoon.Y}' fill='#C98A4B'/>
            <g transform='translate({look} 0)'>
            <ellipse cx='93' cy='178' rx='7' ry='9' fill='#3B2A33'/><circle cx='95.5' cy='174.5' r='2.6' fill='#fff'/>
            <ellipse cx='147' cy='178' rx='7' ry='9' fill='#3B2A33'/><circle cx='149.5' cy='174.5' r='2.6' fill='#fff'/>
            </g>
            <ellipse cx='78' cy='194' rx='10' ry='6' fill='#FF9C86'/><ellipse cx='162' cy='194' rx='10' ry='6' fill='#FF9C86'/>
            <path d='M109 190 C111 205 129 205 131 190 Z' fill='#8E3B3B' stroke='#8E3B3B' stroke-width='4'/>
            </svg>
            """;
    }

    private static Vector2 OnSoup(float turn, float radius) =>
        new(
            120 + radius * MathF.Cos(turn * MathF.Tau),
            122 + radius * .22f * MathF.Sin(turn * MathF.Tau)
        );

    private static string Bit(float turn, string color)
    {
        var at = OnSoup(turn, 52);
        return $"<ellipse cx='{at.X}' cy='{at.Y - 1}' rx='9' ry='6' fill='{color}'/>";
    }

    private static string Puff(float age, float x) =>
        $"<circle cx='{x + 7 * MathF.Sin(age * MathF.Tau)}' cy='{92 - 62 * age}' r='{12 * MathF.Sin(age * MathF.PI) + .1f}' fill='#F3E2C4'/>";
}
