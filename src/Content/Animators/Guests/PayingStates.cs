using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>The body layer after the meal. A guest stands up only when it has left "AfterMeal.Pay".</summary>
internal static class PayingStates
{
    public static void Add(AnimatorController guest, StateMachine body, State none, Temper temper)
    {
        var afterMeal = body.Nested("AfterMeal");
        var pay = afterMeal.State("Pay", Pay(temper)).Told();
        none.To(afterMeal, guest.Bool("Pay").IsOn).Blending(.2f);
        pay.Watch(
            new OnStateEnterHandler { Actions = [new SetBoolParameter { ParameterName = "Pay" }] }
        );
        pay.To(none).Blending(.25f);
    }

    /// <summary>Out of the pocket, a last look, and onto the table.</summary>
    private static Clip Pay(Temper temper)
    {
        var put = 1.4f / temper.Tempo;
        return new Clip("Pay", 2 / temper.Tempo)
            .Pose(p =>
            {
                var t = p.Share;
                var dig = Bump(t, 0, .4f);
                var show = Rise(t, .25f, .45f) * (1 - Rise(t, .8f, 1));
                var give = Rise(t, .55f, .7f) * (1 - Rise(t, .8f, 1));
                Reach(p, Right, -.04f, -.05f, .04f, dig);
                Reach(p, Right, -.08f, .18f, .12f, show);
                Reach(p, Right, -.02f, -.03f, .10f, give);
                p.Turn("Head", 14 * dig + 4 * show + 8 * give, -12 * dig, 6 * show);
                p.Turn("Body", 3 * dig + 8 * give, -5 * dig, 3 * dig);
            })
            .Event(put, "PublishEvent", "Pay");
    }
}
