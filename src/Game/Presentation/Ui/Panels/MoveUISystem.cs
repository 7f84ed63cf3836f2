using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Kitchen.Fridge;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>Slides the side panels open and shut. Picking an item in one shuts it, and so does its parent.</summary>
public sealed class MoveUISystem : SystemBehaviour
{
    private Group panels = null!;
    private Group items = null!;

    protected override void OnInitialize()
    {
        panels = CreateGroup(typeof(UIMoveComponent), typeof(StageToggle));
        items = CreateGroup(typeof(InventoryItemComponent));
    }

    protected override void OnEnable() =>
        ForEach(
            panels,
            entity => Move(entity.Require<UIMoveComponent>(), entity.Require<StageToggle>())
        );

    private void Move(UIMoveComponent panel, StageToggle toggle)
    {
        var sliding = new SlidingPanel(panel).AddTo(Disposer, panel);
        ForEach(items, item => ShutOnPick(item.Require<InventoryItemComponent>(), panel, toggle))
            .AddTo(panel);
        if (panel.DismissOnClick)
            panel
                .SceneObject.Pointer()
                .Click.Subscribe(_ => toggle.IsOn = !toggle.IsOn)
                .AddTo(Disposer, panel);
        if (panel.SceneObject.Parent?.Get<StageToggle>() is { } parent)
            parent
                .isOn.Where(isOn => !isOn && toggle.IsOn)
                .Subscribe(_ =>
                {
                    sliding.Hurry();
                    toggle.IsOn = false;
                })
                .AddTo(Disposer, panel, parent);
        toggle.isOn.Skip(1).Subscribe(sliding.Open).AddTo(Disposer, panel);
        panel.Corner.DistinctUntilChanged().Subscribe(sliding.SlideTo).AddTo(Disposer, panel);
    }

    private void ShutOnPick(InventoryItemComponent item, UIMoveComponent panel, StageToggle toggle)
    {
        if (item.SceneObject.Layer != LayerUtilities.WorldUILayer || !IsBelow(item, panel))
            return;
        foreach (var choice in item.SceneObject.GetAllInChildren<StageToggle>())
        {
            // Decorations are tried on one after the other, with the panel open.
            if (choice.Get<DecorationItemComponent>() != null)
                return;
            choice
                .isOn.Where(static isOn => isOn)
                .DelayFrame(1)
                .Subscribe(_ => toggle.IsOn = false)
                .AddTo(Disposer, panel, item);
        }
    }

    private static bool IsBelow(Component item, Component panel)
    {
        for (var at = item.SceneObject.Parent; at != null; at = at.Parent)
            if (at == panel.SceneObject)
                return true;
        return false;
    }
}
