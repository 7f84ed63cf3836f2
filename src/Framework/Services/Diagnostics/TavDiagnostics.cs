using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.Diagnostics;

/// <summary>Lets a family send the program's log to its makers.</summary>
public sealed class TavDiagnostics
{
    private static readonly PerWorld<TavDiagnostics> instance = new(() => new());

    private bool isInitialized;

    public static TavDiagnostics Instance => instance.Value;

    public void Initialize()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        TavLogger.Log(nameof(TavDiagnostics), "Initializing!");
    }
}
