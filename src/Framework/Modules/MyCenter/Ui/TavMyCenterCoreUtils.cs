using Saucepan.Engine.Ui;

namespace Tav.MyCenter.Core;

public static class TavMyCenterCoreUtils
{
    /// <summary>Lets an element reach down past the safe area, to this share of its parent's height.</summary>
    public static void IgnoreSafeAreaHeightForRect(
        RectTransform targetTransform,
        float anchorMin
    ) => targetTransform.AnchorMin = targetTransform.AnchorMin with { Y = anchorMin };
}
