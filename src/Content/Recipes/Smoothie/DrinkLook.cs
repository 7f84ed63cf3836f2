using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Content.Recipes.Smoothie;

/// <summary>Tints the foam like the drink, and lets drink and cream go down with each sip as promptly as the sweets on them.</summary>
internal sealed class DrinkLook : ComponentBehaviour, IUpdated
{
    private const float SharePerTick = .4f;

    private static readonly int Drunk = Animator.Hash(DrinkModel.Drunk),
        Kept = Animator.Hash(CreamModel.Kept);

    private float left = 1;
    private float fullWidth;

    [Persistent]
    public CreamComponent? Cream { get; set; }

    private LiquidComponent Drink => Cream!.Liquid!;

    public void OnUpdate()
    {
        var level = Drink.Percent.Value;
        var width = Drink.Top!.LocalScale.X;
        if (level is 0 or 1)
        {
            fullWidth = width;
            return;
        }
        var cream = Cream!.Get<Animator>()!;
        // It shrinks as a whole, together with the sauce on it.
        if (left == 1)
            cream.SetFloat(Kept, cream.GetFloat(AnimatorParameters.Percent));
        left = float.Lerp(left, level, SharePerTick);
        Drink.Get<Animator>()!.SetFloat(Drunk, 1 - left);
        var narrowed = MathF.Min(1, width / fullWidth);
        Cream.Transform.LocalScale = new(narrowed, left, narrowed);
    }

    protected override void OnStart() =>
        Drink
            .Get<ColorComponent>()!
            .BaseColor.Subscribe(color =>
                Drink.Top!.SceneObject.Get<MeshRenderer>()!.Material!.Color = Color
                    .Lerp(color, Color.White, .6f)
                    .WithAlpha(1)
            )
            .AddTo(Disposer);
}
