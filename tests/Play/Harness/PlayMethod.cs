using System.Reflection;
using Xunit.Sdk;

namespace Saucepan.Play.Harness;

/// <summary>A test or benchmark method, run on this thread without the test runner.</summary>
public sealed class PlayMethod(MethodInfo method)
{
    private const BindingFlags Unwrapped = BindingFlags.DoNotWrapExceptions;

    public string ClassName => method.DeclaringType!.Name;

    public string Name => $"{ClassName}.{method.Name}";

    public IEnumerable<FigureAttribute> Figures => method.GetCustomAttributes<FigureAttribute>();

    /// <summary>A theory's rows of arguments; one empty row for anything else.</summary>
    public IEnumerable<object?[]> Rows =>
        method
            .GetCustomAttributes<DataAttribute>()
            .SelectMany(data => data.GetData(method))
            .DefaultIfEmpty([]);

    /// <summary>All public methods that carry the attribute.</summary>
    public static IEnumerable<PlayMethod> With<T>(Assembly assembly)
        where T : Attribute =>
        from type in assembly.GetTypes()
        orderby type.Name
        from method in type.GetMethods()
        where method.IsDefined(typeof(T))
        select new PlayMethod(method);

    public void Run(object?[] row)
    {
        var instance = method.DeclaringType!.GetConstructor([])!.Invoke(Unwrapped, null, [], null);
        using var disposable = instance as IDisposable;
        var missing = method.GetParameters()[row.Length..].Select(static last => last.DefaultValue);
        var all = row.Concat(missing).ToArray();
        (method.Invoke(instance, Unwrapped, null, all, null) as Task)?.GetAwaiter().GetResult();
    }
}
