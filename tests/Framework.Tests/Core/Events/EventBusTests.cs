/*
 * Checks the order and the lifetime of event subscriptions. GetEvent gives one shared object per
 * event type and game; handlers subscribe to it and add a letter and the published text to calls,
 * so the list shows who was called, when and by which Publish. The host has to exist first,
 * because the events belong to the current game.
 */
using Saucepan.Engine.Hosting;
using Tav.Base.EventAggregator;

namespace Saucepan.Framework.Tests.Core.Events;

public sealed class EventBusTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Everybody_gets_the_same_event_and_another_game_gets_its_own()
    {
        var one = TavBaseEventAggregator.GetEvent<OnAllDataReceivedEvent>();
        Assert.Same(one, TavBaseEventAggregator.GetEvent<OnAllDataReceivedEvent>());

        // The new host becomes the current one, so the same call now answers for another game.
        using var other = new GameHost();
        Assert.NotSame(one, TavBaseEventAggregator.GetEvent<OnAllDataReceivedEvent>());
    }

    [Fact]
    public void The_newest_subscriber_is_called_first_and_subscribing_again_makes_one_the_newest()
    {
        var initialized = TavBaseEventAggregator.GetEvent<OnModuleInitializedEvent>();
        initialized.Subscribe(A);
        initialized.Subscribe(B);
        initialized.Subscribe(C);
        initialized.Publish("1");
        // A is already subscribed. It is moved to the front and not added twice, so the second
        // round runs A, C, B.
        initialized.Subscribe(A);
        initialized.Publish("2");

        Assert.Equal(["C1", "B1", "A1", "A2", "C2", "B2"], calls);
    }

    /// <summary>
    /// This differs from the event with one payload, where a repeated Subscribe only moves the
    /// handler. Here two subscriptions give two calls, and one Unsubscribe takes away only one of
    /// them.
    /// </summary>
    [Fact]
    public void With_two_payloads_a_handler_counts_as_often_as_it_subscribed()
    {
        var onScreen = TavBaseEventAggregator.GetEvent<OnModuleOnScreenEvent>();
        onScreen.Subscribe(Screen);
        onScreen.Subscribe(Screen);
        onScreen.Publish("x", true);
        onScreen.Unsubscribe(Screen);
        onScreen.Publish("y", true);

        Assert.Equal(["x", "x", "y"], calls);
    }

    [Fact]
    public void Handlers_may_come_and_go_while_they_are_called()
    {
        var initialized = TavBaseEventAggregator.GetEvent<OnModuleInitializedEvent>();
        initialized.Subscribe(A);
        initialized.Subscribe(B);
        // Subscribed last and therefore called first, so its changes happen while A and B are
        // still due.
        initialized.Subscribe(ReplaceAByC);
        initialized.Publish("1");
        initialized.Publish("2");

        // A is gone at once and misses even the running round. C joins during that round but is
        // first called in the next, where it comes before B as the newest.
        Assert.Equal(["replace", "B1", "C2", "B2"], calls);

        void ReplaceAByC(string _)
        {
            calls.Add("replace");
            initialized.Unsubscribe(ReplaceAByC);
            initialized.Unsubscribe(A);
            initialized.Subscribe(C);
        }
    }

    private void A(string text) => calls.Add("A" + text);

    private void B(string text) => calls.Add("B" + text);

    private void C(string text) => calls.Add("C" + text);

    private void Screen(string key, bool _) => calls.Add(key);
}
