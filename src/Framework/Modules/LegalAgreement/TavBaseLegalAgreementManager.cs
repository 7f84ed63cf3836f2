using Saucepan.Engine.Ticks;

namespace Tav.Base.LegalAgreement;

/// <summary>Asks for consent where a country's law wants it.</summary>
public sealed class TavBaseLegalAgreementManager
{
    private static readonly PerWorld<TavBaseLegalAgreementManager> instance = new(() => new());

    public static TavBaseLegalAgreementManager Instance => instance.Value;

    public void Initialize() =>
        TavLogger.Log(nameof(TavBaseLegalAgreementManager), "Initializing!");
}
