namespace Tav.Analytics.Core.UI.Utilities;

/// <summary>The privacy overlay's text with links: the overlay finds its own by this class.</summary>
public sealed class UIClickableText : Base.UIClickableText;
