using Saucepan.Content.Animators.Guests.TableManners;
using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Animators.Guests;

/// <summary>The body layer after the meal. A guest stands up only when it has left "AfterMeal.Pay".</summary>
internal static class PayingStates
{
    public static void Add(AnimatorController guest, StateMachine body, State none, Temper temper)
    {
        var afterMeal = body.Nested("AfterMeal");
        var pay = afterMeal.State("Pay", TableManner.Of(temper.Who).Pay()).Told();
        none.To(afterMeal, guest.Bool("Pay").IsOn).Blending(.2f);
        pay.Watch(
            new OnStateEnterHandler { Actions = [new SetBoolParameter { ParameterName = "Pay" }] }
        );
        pay.To(none).Blending(.25f);
    }
}
