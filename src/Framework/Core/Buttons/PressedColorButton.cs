using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>The button style of the parents' pages: parts of it take another colour under the finger.</summary>
public abstract class PressedColorButton : Behaviour
{
    private Button? button;

    [Persistent]
    public List<PressedEffect> PressedEffects { get; set; } = [];

    public void Initialize()
    {
        if (button != null)
            return;
        button = SceneObject.GetInChildren<Button>(includeInactive: true)!;
        button.GreysOut = false;
        button.SceneObject.Pointer().Down.Subscribe(_ => ShowColors(pressed: true));
        button.SceneObject.Pointer().Up.Subscribe(_ => ShowColors(pressed: false));
        foreach (var effect in PressedEffects)
            effect.Initialize();
    }

    public void AddOnClickListener(Action action) => button!.Clicked.Subscribe(_ => action());

    /// <summary>A screen that is hidden under the finger never hears the release.</summary>
    protected override void OnDisable() => ShowColors(pressed: false);

    private void ShowColors(bool pressed)
    {
        if (button is not { IsInteractable: true })
            return;
        foreach (var effect in PressedEffects)
            if (pressed)
                effect.ShowPressedColors();
            else
                effect.ShowDefaultColors();
    }
}

/// <summary>One graphic of a <see cref="PressedColorButton"/> and its colour while pressed.</summary>
[Persistent]
public sealed class PressedEffect
{
    private Color defaultColor;

    [Persistent]
    public Graphic TargetGraphic { get; set; } = null!;

    [Persistent]
    public Color PressedColor { get; set; } = Color.White;

    public void Initialize() => defaultColor = TargetGraphic.Color;

    public void ShowPressedColors() => TargetGraphic.Color = PressedColor;

    public void ShowDefaultColors() => TargetGraphic.Color = defaultColor;
}
