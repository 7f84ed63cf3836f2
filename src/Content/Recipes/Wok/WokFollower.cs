using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>The curry's parent while it is in the wok. It is no child of the wok, whose scene comes and goes.</summary>
internal sealed class WokAnchor : ComponentBehaviour
{
    /// <summary>The level of the flame below it, from 0 to 3.</summary>
    public float Heat { get; set; }
}

/// <summary>Keeps the anchor in the wok, and hides it with the wok.</summary>
internal sealed class WokFollower : SystemBehaviour, ILateUpdated
{
    private Group anchors = null!;
    private Group woks = null!;

    public void OnLateUpdate()
    {
        if (anchors.Entities.Count == 0)
            return;
        var anchor = anchors.Entities[0].Require<WokAnchor>();
        var wok = woks.Entities.Count > 0 ? woks.Entities[0].Require<HeaterComponent>() : null;
        anchor.SceneObject.SetActive(wok is { SceneObject.ActiveInHierarchy: true });
        if (wok == null)
            return;
        anchor.Heat = wok.HeatIntensity.Value / wok.HeatConductivity;
        if (anchor.Transform.Position != wok.Transform.Position)
            anchor.Transform.Position = wok.Transform.Position;
    }

    protected override void OnInitialize()
    {
        anchors = CreateGroup(typeof(WokAnchor));
        woks = CreateGroup(typeof(WokPanComponent), typeof(HeaterComponent));
    }
}
