using Saucepan.Engine.Drawing;
using Saucepan.Engine.Pages;

namespace Tav.Base.WebView;

public enum WebViewOrientation
{
    FollowApp,
    Portrait,
    Landscape,
}

/// <summary>The options of one opening.</summary>
public sealed class TavBaseWebViewConfig
{
    /// <summary>The address's parameter "webview-orientation" goes before it.</summary>
    public WebViewOrientation WebViewOrientation { get; set; }

    /// <summary>Shows around the page, and behind it until it is there.</summary>
    public Color SafeAreaBorderColor { get; set; } = Color.White;

    public bool ShowToolbar { get; set; } = true;

    /// <summary>Without effect: the drawn toolbar is the only one.</summary>
    public bool UseCustomToolbarOnIOS { get; set; }

    /// <summary>Without effect: the viewer has no such menu.</summary>
    public bool LongPressContextMenuEnabled { get; set; } = true;

    /// <summary>Escape goes back in the history, and then closes the view.</summary>
    public bool EnableAndroidBackButton { get; set; } = true;

    public bool ShowToolbarNavigationButtons { get; set; } = true;

    /// <summary>The page may hide and show back and forward by message.</summary>
    public bool DynamicToolbarNavigationButtons { get; set; }

    public bool ClearCookiesBeforeShow { get; set; }

    public bool ClearCookiesAfterShow { get; set; }

    public bool CleanCacheBeforeShow { get; set; }

    public bool CleanCacheAfterShow { get; set; }

    public bool DisableToolbarForwardButton { get; set; }

    /// <summary>Blank: "Done", translated.</summary>
    public string? DoneButtonText { get; set; }

    public bool ShowLoadingIndicator { get; set; } = true;

    /// <summary>There is only one spinner, and this shows it too.</summary>
    public bool CustomAndroidLoadingIndicator { get; set; }

    /// <summary>Blank: "Loading...", translated.</summary>
    public string? LoadingIndicatorText { get; set; }

    /// <inheritdoc cref="PageView.LeaveGuard"/>
    public Action<Action>? LeaveGuard { get; set; }

    /// <summary>None: the toolbar keeps its own colours.</summary>
    public ToolbarColorConfiguration? ToolbarColorConfig { get; set; }

    public sealed record ToolbarColorConfiguration(
        Color ToolbarTextColor,
        Color ToolbarBackgroundColor
    );
}

/// <summary>What a script has given. The code is "0" for success; otherwise the data is the error.</summary>
public sealed record TavBaseWebViewJavaScriptPayload(
    string Identifier,
    string Data,
    string ResultCode
);
