using Saucepan.Engine.Diagnostics;

namespace Tav.Base;

/// <summary>A place that a link can lead to. List the class in <see cref="TavBaseReflectionHelper"/>.</summary>
public interface ITavDeepLinker
{
    string AccessPoint { get; }

    void OnAccessPointTriggered();
}

public sealed class TavDeepLinkerTestAccessPoint : ITavDeepLinker
{
    public string AccessPoint => "TestAccessPoint";

    public void OnAccessPointTriggered() => Log.Info("OnAccessPointTriggered: " + AccessPoint);
}
