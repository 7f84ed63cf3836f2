using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;

namespace Saucepan.Content.Parents;

/// <summary>Hangs a page's title at the top: smaller and lower while a bar covers the window's upper edge.</summary>
internal sealed class PageSign : Behaviour, ILateUpdated
{
    void ILateUpdated.OnLateUpdate() => Arrange();

    protected override void OnEnable() => Arrange();

    private void Arrange()
    {
        var isBelowBar = TopBar.IsThere();
        Get<RectTransform>()!.AnchoredPosition = new(0, isBelowBar ? -62 : -22);
        Transform.LocalScale = new(isBelowBar ? 0.78f : 1);
    }
}
