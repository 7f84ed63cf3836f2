using System.Text;
using System.Text.RegularExpressions;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>A text whose links, written as a-tags, are coloured and can be tapped.</summary>
public partial class UIClickableText : Text, IPointerClick
{
    private readonly List<HrefInfo> hrefInfos = [];
    private (string Content, Color Color, bool IsBold)? built;
    private string outputText = "";

    public UIClickableText()
    {
        RaycastTarget = true;
        IsRichText = true;
    }

    /// <summary>Tells the link's target as it is written, quotes included.</summary>
    public event Action<string>? OnLinkClicked;

    [Persistent]
    public Color hyperlinkColor { get; set; } = Color.White;

    [Persistent]
    public bool boldHyperlinks { get; set; }

    /// <summary>The source text, kept without carriage returns.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string text
    {
        get => Content;
        set => Content = value?.Replace("\r", "") ?? "";
    }

    protected override string Output
    {
        get
        {
            BuildOutput();
            return outputText;
        }
    }

    /// <summary>Has the links found anew; a change of the text does that by itself.</summary>
    public void ReEnable() => built = null;

    public string GetHyperlinkColorHex() =>
        $"#{Hex(hyperlinkColor.R)}{Hex(hyperlinkColor.G)}{Hex(hyperlinkColor.B)}";

    /// <summary>In the order of the text, each with one box for every line that it has a part of, in the label's own space.</summary>
    public List<(string Target, List<Area> Boxes)> GetLinks()
    {
        BuildOutput();
        return hrefInfos.ConvertAll(link => (link.name, BoxesOf(link.startIndex, link.endIndex)));
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        var place = Get<RectTransform>()!.PointUnder(pointer);
        if (
            GetLinks().Find(link => link.Boxes.Exists(box => box.Contains(place))).Target is
            { } target
        )
            OnLinkClicked?.Invoke(target);
    }

    protected override void OnStart() => text = Content;

    private static string Hex(float part) => $"{(int)MathF.Round(Math.Clamp(part, 0, 1) * 255):X2}";

    private void BuildOutput()
    {
        if (built == (Content, hyperlinkColor, boldHyperlinks))
            return;
        built = (Content, hyperlinkColor, boldHyperlinks);
        hrefInfos.Clear();
        var output = new StringBuilder();
        var indexText = 0;
        foreach (Match link in HrefRegex().Matches(Content))
        {
            output.Append(Content[indexText..link.Index]).Append(boldHyperlinks ? "<b>" : "");
            output.Append($"<color={GetHyperlinkColorHex()}>");
            hrefInfos.Add(
                new(output.Length, output.Length + link.Groups[2].Length, link.Groups[1].Value)
            );
            output
                .Append(link.Groups[2].Value)
                .Append("</color>")
                .Append(boldHyperlinks ? "</b>" : "");
            indexText = link.Index + link.Length;
        }
        outputText = output.Append(Content[indexText..]).ToString();
    }

    [GeneratedRegex(@"<a href=([^>\n\s]+)>(.*?)(</a>)", RegexOptions.Singleline)]
    private static partial Regex HrefRegex();

    /// <summary>Where a link's words stand in the output text, and its target.</summary>
    private sealed record HrefInfo(int startIndex, int endIndex, string name);
}
