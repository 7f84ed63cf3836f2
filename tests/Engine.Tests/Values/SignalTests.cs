/*
 * Pins down the delivery rules of Signal and of ReactiveValue: who hears a message, in which
 * order, and what happens when a subscriber throws. Subscribers write into a list or a counter
 * while Publish or an assignment runs, and the tests compare the record right afterwards, since
 * delivery is finished when the call returns.
 */
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Tests.Values;

public class SignalTests
{
    [Fact]
    public void Delivers_in_order_of_subscription_to_those_who_were_there_when_it_began()
    {
        var signal = new Signal<int>();
        var heard = new List<string>();
        // Declared before the first subscriber because that one captures it. It is disposed again
        // in the nested delivery, so a second Dispose has to be harmless.
        IDisposable? third = null;
        signal.Subscribe(n =>
        {
            heard.Add($"first {n}");
            third?.Dispose();
            if (n == 1)
                signal.Subscribe(m => heard.Add($"late {m}"));
        });
        signal.Subscribe(n =>
        {
            heard.Add($"second {n}");
            // The nested delivery runs to its end before the outer one goes on, which is why
            // "third 1" comes last.
            if (n == 1)
                signal.Publish(2);
        });
        third = signal.Subscribe(n => heard.Add($"third {n}"));

        signal.Publish(1);

        // The third left during the first delivery and still gets it, but not the nested one; the late one came too
        // late for the first.
        Assert.Equal(["first 1", "second 1", "first 2", "second 2", "late 2", "third 1"], heard);
    }

    [Fact]
    public void A_failing_subscriber_ends_the_delivery_and_the_publisher_learns_of_it()
    {
        var signal = new Signal<int>();
        var heard = 0;
        signal.Subscribe(n =>
        {
            if (n == 1)
                throw new InvalidOperationException("burnt");
        });
        signal.Subscribe(_ => heard++);

        Assert.Equal(
            "burnt",
            Assert.Throws<InvalidOperationException>(() => signal.Publish(1)).Message
        );
        Assert.Equal(0, heard);
        // The exception must not leave the signal stuck: the second subscriber is still there and
        // hears the next message.
        signal.Publish(2);
        Assert.Equal(1, heard);
    }

    [Theory]
    [InlineData(3, new[] { 5 })]
    [InlineData(4, new[] { 4, 5 })]
    public void Who_asks_for_some_messages_gets_no_others_not_even_the_first(int first, int[] heard)
    {
        var value = new ReactiveValue<int>(first);
        var got = new List<int>();
        // The filter also covers the value told on subscribing: 3 is held back, 4 gets through.
        value.Subscribe(got.Add, static n => n > 3);
        value.Value = 1;
        value.Value = 5;
        Assert.Equal(heard, got);
    }

    [Fact]
    public void A_value_tells_itself_first_then_only_changes_unless_forced()
    {
        var value = new ReactiveValue<int>(3);
        var heard = new List<int>();
        value.Subscribe(heard.Add);
        value.Value = 3;
        value.Value = 4;
        value.SetSilently(5);
        // The value is 5 already, so a plain assignment would tell nobody; this call does so all
        // the same.
        value.SetAndNotify(5);
        Assert.Equal([3, 4, 5], heard);
    }
}
