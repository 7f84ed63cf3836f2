/*
 * Checks the settings for a waiting access point at each focus change while enabled, and raises
 * OnFindAccessPointParameterData if there is one to follow.
 */
using Saucepan.Engine.Objects;

namespace Tav.Base;

/// <summary>Looks for a new link whenever the window gains or loses the focus.</summary>
public sealed class TavDeepLinkerListener : Behaviour
{
    public event Action? OnFindAccessPointParameterData;

    protected override void OnEnable() => World.FocusChanged += HandleOnFocusChanged;

    protected override void OnDisable() => World.FocusChanged -= HandleOnFocusChanged;

    private void HandleOnFocusChanged(bool hasFocus)
    {
        var hasData = TavDeepLinker.HasAccessPointData();
        TavLogger.Log(TavDeepLinker.Tag, $" has access point data: {hasData}");
        // While TavBase is on screen the link stays stored, so a later focus change can still find
        // it.
        if (!hasData || TavBase.IsOnScreen)
            return;
        TavLogger.Log(
            TavDeepLinker.Tag,
            $"Has access point data: {hasData} || {TavDeepLinker.StoredAccessPoint}"
        );
        OnFindAccessPointParameterData?.Invoke();
    }
}
