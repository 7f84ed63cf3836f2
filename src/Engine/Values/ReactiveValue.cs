using R3;

namespace Saucepan.Engine.Values;

/// <summary>What copying, entity text and the state number need of a reactive value, whatever its type.</summary>
public interface IReactiveValue
{
    object? Current { get; }

    Type ValueType { get; }

    void SetSilently(object? value);
}

/// <summary>
/// A value that tells its subscribers what it is now and then every change. Setting an equal value is silent.
/// </summary>
public class ReactiveValue<T> : Signal<T>, IReactiveValue
{
    private T value;

    public ReactiveValue()
        : this(default!) { }

    public ReactiveValue(T initial) => value = initial;

    /// <summary>Subscribers hear of a change before the assignment returns.</summary>
    public T Value
    {
        get => value;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(this.value, value))
                SetAndNotify(value);
        }
    }

    object? IReactiveValue.Current => value;

    Type IReactiveValue.ValueType => typeof(T);

    /// <summary>Notifies even when the value stays the same.</summary>
    public void SetAndNotify(T value)
    {
        this.value = value;
        Publish(value);
    }

    /// <summary>For restoring and copying: nobody is told.</summary>
    public void SetSilently(T value) => this.value = value;

    void IReactiveValue.SetSilently(object? value) => this.value = (T)value!;

    public override IDisposable Subscribe(Action<T> onNext, Func<T, bool>? concerns = null)
    {
        if (concerns?.Invoke(value) ?? true)
            onNext(value);
        return Add(onNext, concerns);
    }

    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        observer.OnNext(value);
        return Add(observer.OnNext);
    }

    public override string ToString() => value?.ToString() ?? "none";
}
